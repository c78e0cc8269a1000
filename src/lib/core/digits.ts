import { cleanTyped } from './strings';

const BETWEEN_DIGITS = /^\+?[\d\s().\-\u2010-\u2013/]*$/;

/**
 * Returns the digits of a number without the spaces, hyphens and other signs that people write between them.
 * A text with anything else stays as it is: without its letters, a foreign account number could be somebody
 * else's number here.
 */
export function plainDigits(text: string): string {
  const seen = cleanTyped(text);
  return BETWEEN_DIGITS.test(seen) ? seen.replace(/\D/g, '') : text;
}

/**
 * Returns the digits of a field after its text has changed. A field with `most` digits ignores another key,
 * but a pasted number is never cut, however long it is: it would become another number.
 */
export function retypeDigits(text: string, before: string, most: number): string {
  const digits = plainDigits(text);
  if (before.length !== most || digits.length !== most + 1) return digits;
  const place = [...digits].findIndex((digit, index) => digit !== before[index]);
  return digits.slice(0, place) + digits.slice(place + 1) === before ? before : digits;
}
