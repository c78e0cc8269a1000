import { useLayoutEffect, useRef } from 'react';
import { type AmountFieldValue, applyKeyToShownText } from './amountField';

/**
 * Returns the handler for the text of an amount field, which shows `fieldValue`. `applyText` stores the value
 * after a change and returns it, or returns undefined if the change is refused.
 *
 * A busy phone can report several keys before the next render, and further ones before the field shows what was
 * rendered. So each key changes the latest value, which `applyText` gets as `previous`.
 */
export function useAmountChange(
  fieldValue: AmountFieldValue,
  applyText: (text: string, previous: AmountFieldValue) => AmountFieldValue | undefined,
): (text: string) => void {
  const latest = useRef({ fieldValue, reported: fieldValue.shown });

  useLayoutEffect(() => {
    const { fieldValue: typedValue, reported } = latest.current;
    // Another text was set by the screen, and the customer continues from there.
    const isTyped = fieldValue.shown === typedValue.shown;
    latest.current = { fieldValue, reported: isTyped ? reported : fieldValue.shown };
  });

  return (text) => {
    const { fieldValue: previous, reported } = latest.current;
    const newValue = applyText(applyKeyToShownText(text, reported, previous.shown), previous);
    latest.current = { fieldValue: newValue ?? previous, reported: text };
  };
}
