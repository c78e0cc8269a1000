import { useState } from 'react';
import { type AmountFieldValue, host } from '../host';

/**
 * Returns the props of a text field for amounts. `value` and `onChange` use plain digits, while the customer
 * sees and types amounts in the format of their country.
 */
export function useAmountField(value: string, decimals: number, onChange: (plain: string) => void) {
  const [lastTyped, setLastTyped] = useState<AmountFieldValue>();
  const typed =
    lastTyped?.amount === value ? lastTyped : { shown: host.formatAmountWithCode(value), amount: value };
  return {
    value: typed.shown,
    inputMode: 'decimal' as const,
    onChangeText(text: string) {
      const next = host.updateAmountField(text, typed, decimals);
      if (!next) return;
      setLastTyped(next);
      onChange(next.amount);
    },
  };
}
