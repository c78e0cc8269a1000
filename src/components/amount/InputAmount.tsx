import { FontType, scaleFontProperty, useTheme } from '@zelto/norvela';
import { type ComponentRef, type Ref, useEffect, useEffectEvent, useState } from 'react';
import { TextInput, type TextInputProps } from 'react-native';
import { type AmountFieldValue, getMask, maskAmount, updateAmountField } from '@/lib/core/amountMask';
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
  ...field
}: InputAmountProps) {
  useAutoRefresh();
  const { theme } = useTheme();
  const [typed, setTyped] = useState<AmountFieldValue>({ shown: '', amount: '' });

  const getFieldMask = (ticker: string) => {
    const mask = getMask(ticker);
    return { ...mask, precision: decimals ?? mask.precision };
  };
  const accept = (next: AmountFieldValue | undefined) => {
    if (!next || (maxLength && next.shown.length > maxLength)) return;
    setTyped(next);
    onChangeText?.(next.amount);
  };

  const applyCurrencyMask = useEffectEvent((ticker: string) => {
    const next = maskAmount(typed.amount, getFieldMask(ticker));
    setTyped(next);
    if (next.amount !== typed.amount) onChangeText?.(next.amount);
  });
  useEffect(() => applyCurrencyMask(currency), [currency]);

  const syncValue = useEffectEvent((newValue: string) => {
    // Text for the same amount stays as it was typed, such as "1.50" for 1.5.
    const isSameAmount = newValue
      ? typed.amount !== '' && Number(newValue) === Number(typed.amount)
      : typed.amount === '';
    if (!isSameAmount) setTyped(maskAmount(newValue, getFieldMask(currency)));
  });
  useEffect(() => syncValue(value), [value]);

  return (
    <TextInput
      allowFontScaling={false}
      ref={inputRef}
      inputMode="decimal"
      placeholderTextColor={theme.textColor.disabled}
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
      {...field}
      value={typed.shown}
      onChangeText={(text) => accept(updateAmountField(text, typed, getFieldMask(currency)))}
    />
  );
}
