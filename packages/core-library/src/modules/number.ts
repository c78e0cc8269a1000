import { toPlainDigits } from '../decimal.ts';

type Setter = (text: string) => void;

/**
 * Passes a typed amount to the setter, without a second decimal separator at its end. A text with other
 * characters than digits and separators is ignored.
 */
export function formatFloat(text: string, previous: string, separator = '.', setValue: Setter): void {
  if (!/^[\d.,]*$/.test(text)) return;
  const isSecondSeparator = /[.,]$/.test(text) && /[.,]/.test(previous);
  setValue(isSecondSeparator ? text.slice(0, -1) : text.replace(',', separator).replace('.', separator));
}

export function formatFloatDecimals(
  text: string,
  previous: string,
  separator = '.',
  setValue: Setter,
  maxDecimals: number,
): void {
  const [, decimals = ''] = text.split(separator);
  if (decimals.length <= maxDecimals) formatFloat(text, previous, separator, setValue);
}

/** Returns which percentage of the total is left after the part. */
export function calculatePercentage(part: number, total: number): number {
  return 100 - (100 * part) / total;
}

/** Returns the smallest element that isn't negative, or Infinity if there is none. */
export function min(list: readonly number[]): number {
  return Math.min(...list.filter((element) => element >= 0));
}

/** Returns all digits of a number that JavaScript would write with an exponent, else the number itself. */
export function bigNumber(value: number): string | number {
  return String(value).includes('e') ? toPlainDigits(value) : value;
}
