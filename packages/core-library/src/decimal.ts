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
export function extractLeadingNumber(value: unknown): unknown {
  return typeof value === 'string' ? (LEADING_NUMBER.exec(value)?.[0] ?? Number.NaN) : value;
}

/**
 * Returns all digits of a number, without an exponent. A float gets the fewest digits that read back as the
 * same number, so 0.29 stays 0.29 and doesn't become 0.28999…. A blank text gives "0". Anything else that
 * isn't a finite number gives "NaN".
 */
export function toPlainDigits(value: unknown): string {
  const text = String(value);
  // JavaScript writes smaller and larger numbers with an exponent.
  const hasNoExponent = (number: number) => Math.abs(number) >= 1e-6 && Math.abs(number) < 1e21;
  const isPlain = typeof value === 'number' ? hasNoExponent(value) : PLAIN_NUMBER.test(text);
  if (isPlain) return text;
  const decimal = toDecimal(value);
  return decimal.isFinite() ? decimal.toString() : 'NaN';
}

/** Truncates or pads a number to this many decimals, without rounding. A zero loses its minus sign. */
export function truncateDecimals(digits: string, decimals: number): string {
  if (digits === 'NaN') return digits;
  const pointIndex = digits.indexOf('.');
  if (decimals === 0) return removeZeroSign(pointIndex < 0 ? digits : digits.slice(0, pointIndex));
  if (pointIndex < 0) return `${digits}.${'0'.repeat(decimals)}`;
  const length = pointIndex + 1 + decimals;
  return removeZeroSign(digits.slice(0, length).padEnd(length, '0'));
}

export function removeZeroSign(digits: string): string {
  const isNegativeZero = digits.startsWith('-') && !/[1-9]/.test(digits);
  return isNegativeZero ? digits.slice(1) : digits;
}

/** Puts the separator between the thousands of every run of digits. */
export function groupThousands(text: string, separator: string): string {
  return text.replace(/\B(?=(\d{3})+(?!\d))/g, separator);
}

/** Formats plain digits for display, with the given separators. A point without decimals is dropped. */
export function formatDecimal(digits: string, decimalSeparator: string, thousandSeparator: string): string {
  const pointIndex = digits.indexOf('.');
  const hasNoDecimals = pointIndex < 0 || pointIndex === digits.length - 1;
  const wholeEnd = pointIndex < 0 ? digits.length : pointIndex;
  const wholeStart = digits.startsWith('-') ? 1 : 0;

  let formatted = hasNoDecimals ? '' : decimalSeparator + digits.slice(pointIndex + 1);
  // Goes from right to left, because only the first group can have fewer than three digits.
  let groupStart = wholeEnd - 3;
  while (groupStart > wholeStart) {
    formatted = thousandSeparator + digits.slice(groupStart, groupStart + 3) + formatted;
    groupStart -= 3;
  }
  return digits.slice(0, groupStart + 3) + formatted;
}
