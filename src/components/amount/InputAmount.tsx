import { scaleFontProperty, useTheme } from '@zelto/norvela';
import { type ComponentRef, type Ref, useEffect, useEffectEvent, useState } from 'react';
import { TextInput, type TextInputProps } from 'react-native';
import { type AmountMask, formatAmount, getMask, unformatAmount } from '@/lib/core/amountMask';

interface InputAmountProps extends Omit<TextInputProps, 'value' | 'onChangeText'> {
  /** Ticker that says how many decimals may be typed. */
  currency?: string;
  /** Told the plain digits, with a point. */
  onChangeText?: (amount: string) => void;
  /** Of the text as it is shown. */
  maxLength?: number;
  value?: string;
  inputRef?: Ref<ComponentRef<typeof TextInput>>;
}

interface Typed {
  shown: string;
  amount: string;
}

const fromPlain = (plain: string, mask: AmountMask): Typed => {
  const amount = unformatAmount(plain, { ...mask, thousandSeparator: '', decimalSeparator: '.' });
  return { shown: formatAmount(amount, mask), amount };
};

/** Point and comma both type the country's decimal separator; a second one is refused. */
function fromText(text: string, before: string, mask: AmountMask): Typed | undefined {
  let typed = text.replace(/[^\d.,]/g, '');
  const added = text.slice(before.length, typed.length);
  if (added === '.' || added === ',') {
    if (before.includes(mask.decimalSeparator)) return undefined;
    typed = typed.slice(0, -1) + mask.decimalSeparator;
  }
  const amount = unformatAmount(typed, mask);
  return { shown: formatAmount(amount, mask), amount };
}

/** A text field for an amount, grouped while it is typed. */
export function InputAmount({
  currency = '',
  onChangeText,
  maxLength,
  value = '',
  inputRef,
  style,
  ...field
}: InputAmountProps) {
  const { theme } = useTheme();
  const [typed, setTyped] = useState<Typed>({ shown: '', amount: '' });

  const accept = (next: Typed | undefined) => {
    if (!next || (maxLength && next.shown.length > maxLength)) return;
    setTyped(next);
    onChangeText?.(next.amount);
  };

  const regroup = useEffectEvent((ticker: string) => accept(fromPlain(typed.amount, getMask(ticker))));
  useEffect(() => regroup(currency), [currency]);

  const take = useEffectEvent((given: string) => {
    const isKnown = given ? Number(given) === Number(typed.amount || Number.NaN) : !typed.amount;
    if (!isKnown) accept(fromPlain(given, getMask(currency)));
  });
  useEffect(() => take(value), [value]);

  return (
    <TextInput
      allowFontScaling={false}
      ref={inputRef}
      inputMode="decimal"
      maxLength={maxLength}
      style={[{ color: theme.textColor.neutralDark, fontSize: scaleFontProperty(18) }, style]}
      {...field}
      value={typed.shown}
      onChangeText={(text) => accept(fromText(text, typed.shown, getMask(currency)))}
    />
  );
}
