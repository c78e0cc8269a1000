import { type AmountFieldValue, type AmountMask, updateAmountField } from '@/lib/core/amountField';

export const EMPTY_FIELD: AmountFieldValue = { shown: '', amount: '' };

/** Types a text key by key into an empty amount field. Returns the value of the field. */
export const typeKeys = (text: string, mask: AmountMask, updateField = updateAmountField): AmountFieldValue =>
  [...text].reduce((value, key) => updateField(value.shown + key, value, mask) ?? value, EMPTY_FIELD);
