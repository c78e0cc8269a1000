import { cleanTyped } from './strings';

const BETWEEN_DIGITS = /^\+?[\d\s().\-\u2010-\u2013/]*$/;

/**
 * The digits of a number in which nothing else stands than what people write between them. Any other text stays as it
 * is: without its letters an account number from abroad would be somebody else's here.
 */
export function plainDigits(text: string): string {
  const seen = cleanTyped(text);
  return BETWEEN_DIGITS.test(seen) ? seen.replace(/\D/g, '') : text;
}

/**
 * What a field for so many digits makes of its changed text. When it is full it takes no further key, but what is
 * pasted stays whole, however long: cut, it would be another number.
 */
export function retypeDigits(text: string, before: string, most: number): string {
  const digits = plainDigits(text);
  if (before.length !== most || digits.length !== most + 1) return digits;
  const place = [...digits].findIndex((digit, index) => digit !== before[index]);
  return digits.slice(0, place) + digits.slice(place + 1) === before ? before : digits;
}
