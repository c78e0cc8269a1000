import { string } from '@zelto/core-library';
import { cleanInput } from './strings';

export const { latinDigits } = string;

const DIGITS_AND_SEPARATORS = /^\+?[\d\s().\-\u2010-\u2013/]*$/;

/**
 * Returns the digits of a number without the spaces, hyphens and other signs that people write between them.
 * A text that contains anything else is returned unchanged: without its letters, a foreign account number
 * could be the number of another person's local account.
 */
export function stripSeparators(text: string): string {
  const cleaned = cleanInput(text);
  return DIGITS_AND_SEPARATORS.test(cleaned) ? cleaned.replace(/\D/g, '') : text;
}

/**
 * Returns the digits of a field after its text has changed. If the field already has `maxLength` digits,
 * another typed digit is ignored. A pasted number is never truncated, however long it is, because it would
 * become another number.
 */
export function updateDigitsField(text: string, previousDigits: string, maxLength: number): string {
  const digits = stripSeparators(text);
  if (previousDigits.length !== maxLength || digits.length !== maxLength + 1) return digits;
  const insertedIndex = [...digits].findIndex((digit, index) => digit !== previousDigits[index]);
  const digitsWithoutInserted = digits.slice(0, insertedIndex) + digits.slice(insertedIndex + 1);
  const isOneDigitTyped = digitsWithoutInserted === previousDigits;
  return isOneDigitTyped ? previousDigits : digits;
}
