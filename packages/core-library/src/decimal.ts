import DecimalJs from 'decimal.js';

/** Exact arithmetic for money: wider than any amount, and its text is always plain digits. */
export const Decimal = DecimalJs.clone({ precision: 60, toExpNeg: -9e15, toExpPos: 9e15 });
export type Decimal = DecimalJs;

const PLAIN_NUMBER = /^-?(0|[1-9]\d*)(\.\d+)?$/;
const LEADING_NUMBER = /^\s*[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?/i;

/** The value as a whole: a blank text counts as 0, anything that is no number gives not-a-number. */
export function toDecimal(value: unknown): Decimal {
  try {
    return new Decimal(typeof value === 'string' ? value.trim() || 0 : (value as number));
  } catch {
    return new Decimal(Number.NaN);
  }
}

/** The number that a text begins with ("12abc" gives "12"); any other value as it is. */
export function leadingNumber(value: unknown): unknown {
  return typeof value === 'string' ? (LEADING_NUMBER.exec(value)?.[0] ?? Number.NaN) : value;
}

/**
 * All digits of a number, without exponent. For a float these are the fewest that read back as the same
 * number, so 0.29 is 0.29 and not 0.28999…; what is no finite number gives "NaN".
 */
export function plainText(value: unknown): string {
  const text = String(value);
  const isPlain =
    typeof value === 'number' ? Math.abs(value) >= 1e-6 && Math.abs(value) < 1e21 : PLAIN_NUMBER.test(text);
  if (isPlain) return text;
  const decimal = toDecimal(value);
  return decimal.isFinite() ? decimal.toString() : 'NaN';
}

/** Exactly so many decimals, the rest cut off. A zero loses its minus sign. */
export function cutDecimals(plain: string, decimals: number): string {
  if (plain === 'NaN') return plain;
  const point = plain.indexOf('.');
  if (decimals === 0) return unsignZero(point < 0 ? plain : plain.slice(0, point));
  if (point < 0) return `${plain}.${'0'.repeat(decimals)}`;
  const length = point + 1 + decimals;
  return unsignZero(plain.slice(0, length).padEnd(length, '0'));
}

export function unsignZero(plain: string): string {
  return plain.startsWith('-') && !/[1-9]/.test(plain) ? plain.slice(1) : plain;
}

/** Puts the separator between the thousands of every run of digits. */
export function groupThousands(text: string, separator: string): string {
  return text.replace(/\B(?=(\d{3})+(?!\d))/g, separator);
}

/** The one writer of numbers for the eye: takes plain digits, adds the separators. */
export function writeDecimal(plain: string, decimalSeparator: string, thousandSeparator: string): string {
  const point = plain.indexOf('.');
  const end = point < 0 ? plain.length : point;
  const first = plain.startsWith('-') ? 1 : 0;
  let text = point < 0 || point === plain.length - 1 ? '' : decimalSeparator + plain.slice(point + 1);
  let start = end - 3;
  for (; start > first; start -= 3) text = thousandSeparator + plain.slice(start, start + 3) + text;
  return plain.slice(0, start + 3) + text;
}
