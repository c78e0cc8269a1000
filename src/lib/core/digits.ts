import { cleanInput } from './strings';

const BETWEEN_DIGITS = /^\+?[\d\s().\-\u2010-\u2013/]*$/;

/**
 * Returns the digits of a number without the spaces, hyphens and other signs that people write between them.
 * A text that contains anything else is returned unchanged: without its letters, a foreign account number
 * could be the number of another person's local account.
 */
export function stripSeparators(text: string): string {
  const cleaned = cleanInput(text);
  return BETWEEN_DIGITS.test(cleaned) ? cleaned.replace(/\D/g, '') : text;
}

/**
 * Returns the digits of a field after its text has changed. If the field already has `most` digits, another
 * typed digit is ignored. A pasted number is never truncated, however long it is, because it would become
 * another number.
 */
export function updateDigitsField(text: string, before: string, most: number): string {
  const digits = stripSeparators(text);
  if (before.length !== most || digits.length !== most + 1) return digits;
  const insertedAt = [...digits].findIndex((digit, index) => digit !== before[index]);
  return digits.slice(0, insertedAt) + digits.slice(insertedAt + 1) === before ? before : digits;
}
