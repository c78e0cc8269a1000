import { useState } from 'react';
import { type AmountFieldValue, host } from '../host';

/**
 * Returns the props of a text field for amounts. `value` and `onChange` use plain digits, while the customer
 * sees and types amounts in the format of their country.
 */
export function useAmountField(value: string, decimals: number, onChange: (plain: string) => void) {
  const [lastFieldValue, setLastFieldValue] = useState<AmountFieldValue>();
  // A value other than the last typed one was set by the screen, for example by its "max" button.
  const fieldValue =
    lastFieldValue?.amount === value
      ? lastFieldValue
      : { shown: host.formatAmountWithCode(value), amount: value };
  const onChangeText = host.useAmountChange(fieldValue, (text, previous) => {
    const newFieldValue = host.updateAmountField(text, previous, decimals);
    if (!newFieldValue) return undefined;
    setLastFieldValue(newFieldValue);
    onChange(newFieldValue.amount);
    return newFieldValue;
  });
  return { value: fieldValue.shown, inputMode: 'decimal' as const, onChangeText };
}
