import { FontType, getMutedColor, scaleFontProperty, useTheme } from '@zelto/norvela';
import { type ComponentRef, type Ref, useEffect, useEffectEvent, useState } from 'react';
import { TextInput, type TextInputProps } from 'react-native';
import { type AmountFieldValue, getMask, maskAmount, updateAmountField } from '@/lib/core/amountField';
import { useAmountChange } from '@/lib/core/useAmountChange';
import { useAutoRefresh } from '@/money/resources/useResources';

interface InputAmountProps extends Omit<TextInputProps, 'value' | 'onChangeText'> {
  /** Ticker of the currency, which decides how many decimals can be typed. */
  currency?: string;
  /** Overrides the number of decimals, for example 0 for a percentage. */
  decimals?: number;
  /** Receives plain digits with a point as the decimal separator. */
  onChangeText?: (amount: string) => void;
  /** Applies to the text as it is shown, with separators. */
  maxLength?: number;
  value?: string;
  inputRef?: Ref<ComponentRef<typeof TextInput>>;
}

/** Text field for an amount, which groups thousands while the customer types. */
export function InputAmount({
  currency = '',
  decimals,
  onChangeText,
  maxLength,
  value = '',
  inputRef,
  style,
  ...textInputProps
}: InputAmountProps) {
  useAutoRefresh();
  const { theme, themeType } = useTheme();
  const [fieldValue, setFieldValue] = useState<AmountFieldValue>({ shown: '', amount: '' });

  const getFieldMask = (ticker: string) => {
    const mask = getMask(ticker);
    return { ...mask, precision: decimals ?? mask.precision };
  };
  const readText = (text: string, previous: AmountFieldValue) => {
    const mask = getFieldMask(currency);
    const newValue = updateAmountField(text, previous, mask);
    // Without decimals, a separator at the end would block further digits. `updateAmountField` lets it do so,
    // because it is also used for payments: a typed "1,5" must not become 15 tokens.
    return newValue && decimals === 0 ? maskAmount(newValue.amount.replace(/\..*/, ''), mask) : newValue;
  };
  const handleChangeText = useAmountChange(fieldValue, (text, previous) => {
    const newValue = readText(text, previous);
    if (!newValue || (maxLength && newValue.shown.length > maxLength)) return undefined;
    setFieldValue(newValue);
    onChangeText?.(newValue.amount);
    return newValue;
  });

  /** Whether the field holds this amount, perhaps typed in another way, such as "1.50" for 1.5. */
  const isSameAmount = (newValue: string) =>
    newValue
      ? fieldValue.amount !== '' && Number(newValue) === Number(fieldValue.amount)
      : fieldValue.amount === '';

  const applyCurrencyMask = useEffectEvent((ticker: string) => {
    const maskedValue = maskAmount(fieldValue.amount, getFieldMask(ticker));
    setFieldValue(maskedValue);
    // If the screen has replaced the amount as well, the old one must not come back.
    const isTruncated = maskedValue.amount !== fieldValue.amount;
    if (isTruncated && isSameAmount(value)) onChangeText?.(maskedValue.amount);
  });
  useEffect(() => applyCurrencyMask(currency), [currency]);

  const syncValue = useEffectEvent((newValue: string) => {
    // Text for the same amount stays as it was typed.
    if (!isSameAmount(newValue)) setFieldValue(maskAmount(newValue, getFieldMask(currency)));
  });
  useEffect(() => syncValue(value), [value]);

  return (
    <TextInput
      allowFontScaling={false}
      ref={inputRef}
      inputMode="decimal"
      placeholderTextColor={getMutedColor(themeType)}
      selectionColor={theme.textColor.primary}
      style={[
        {
          minHeight: 44,
          fontFamily: FontType.Regular,
          fontSize: scaleFontProperty(18),
          color: theme.textColor.neutralDark,
        },
        style,
      ]}
      {...textInputProps}
      value={fieldValue.shown}
      onChangeText={handleChangeText}
    />
  );
}
