import { useState } from 'react';
import { host, type TypedAmount } from '../host';

/**
 * Returns the props that make a text field one for amounts. `plain` and `onChange` use plain digits, while
 * the customer sees and types amounts in the format of their country.
 */
export function useAmountField(plain: string, decimals: number, onChange: (plain: string) => void) {
  const [keyed, setKeyed] = useState<TypedAmount>();
  const typed = keyed?.amount === plain ? keyed : { shown: host.writeAmount(plain), amount: plain };
  return {
    value: typed.shown,
    inputMode: 'decimal' as const,
    onChangeText(text: string) {
      const next = host.retypeAmount(text, typed, decimals);
      if (!next) return;
      setKeyed(next);
      onChange(next.amount);
    },
  };
}
