import DecimalJs from 'decimal.js';

/**
 * Decimal numbers for money, exact to 60 digits, which is more than any amount has. `toString` never writes
 * an exponent.
 */
export const Decimal = DecimalJs.clone({ precision: 60, toExpNeg: -9e15, toExpPos: 9e15 });
export type Decimal = DecimalJs;

const PLAIN_NUMBER = /^-?(0|[1-9]\d*)(\.\d+)?$/;
const LEADING_NUMBER = /^\s*[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?/i;

/** Parses the whole value. A blank text gives 0, anything else that isn't a number gives NaN. */
export function toDecimal(value: unknown): Decimal {
  try {
    return new Decimal(typeof value === 'string' ? value.trim() || 0 : (value as number));
  } catch {
    return new Decimal(Number.NaN);
  }
}

/** Returns the number at the start of a text ("12abc" gives "12"), or NaN. Other values stay unchanged. */
export function leadingNumber(value: unknown): unknown {
  return typeof value === 'string' ? (LEADING_NUMBER.exec(value)?.[0] ?? Number.NaN) : value;
}

/**
 * Returns all digits of a number, without an exponent. A float gets the fewest digits that read back as the
 * same number, so 0.29 stays 0.29 and doesn't become 0.28999…. Anything but a finite number gives "NaN".
 */
export function toPlainDigits(value: unknown): string {
  const text = String(value);
  const isPlain =
    typeof value === 'number' ? Math.abs(value) >= 1e-6 && Math.abs(value) < 1e21 : PLAIN_NUMBER.test(text);
  if (isPlain) return text;
  const decimal = toDecimal(value);
  return decimal.isFinite() ? decimal.toString() : 'NaN';
}

/** Cuts or pads a number to exactly this many decimals, without rounding. A zero loses its minus sign. */
export function truncateDecimals(plain: string, decimals: number): string {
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

/** Formats plain digits for display, with the given separators. */
export function formatDecimal(plain: string, decimalSeparator: string, thousandSeparator: string): string {
  const point = plain.indexOf('.');
  const end = point < 0 ? plain.length : point;
  const first = plain.startsWith('-') ? 1 : 0;
  let text = point < 0 || point === plain.length - 1 ? '' : decimalSeparator + plain.slice(point + 1);
  let start = end - 3;
  for (; start > first; start -= 3) text = thousandSeparator + plain.slice(start, start + 3) + text;
  return plain.slice(0, start + 3) + text;
}
