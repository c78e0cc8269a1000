import { plainText } from '../decimal.ts';

type Setter = (text: string) => void;

/** Hands a typed amount to the setter with one separator in it; anything but digits is refused. */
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

/** How much of the total is left after the part. */
export function calculatePercentage(part: number, total: number): number {
  return 100 - (100 * part) / total;
}

/** Negative elements don't count; without any other it is infinity. */
export function min(list: readonly number[]): number {
  return Math.min(...list.filter((element) => element >= 0));
}

/** Plain digits for a number that would be written with an exponent, any other number as it is. */
export function bigNumber(value: number): string | number {
  return String(value).includes('e') ? plainText(value) : value;
}
