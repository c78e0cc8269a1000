import { Decimal, formatDecimal, removeZeroSign, toPlainDigits, truncateDecimals } from '../../decimal.ts';
import {
  CRYPTO_DECIMALS,
  CRYPTO_DECIMALS_EXT,
  FIAT_CURRENCIES,
  FIAT_DECIMALS,
  FIAT_DECIMALS_EXT,
} from '../Currency/Currency.ts';

export { FIAT_CURRENCIES };
/** Stablecoins. Their amounts have as many decimals as those of the money to which they are pegged. */
export const STABLE_CURRENCIES = ['ZQD', 'USDT', 'USDC', 'DAI', 'PYUSD'] as const;

export const decimalTypes = { decimalComma: ',', decimalDot: '.' } as const;
const { decimalComma, decimalDot } = decimalTypes;
export const decimalConstants = {
  CRYPTO_DECIMALS,
  CRYPTO_DECIMALS_EXT,
  FIAT_DECIMALS,
  FIAT_DECIMALS_EXT,
  PERCENTAGE_DECIMALS: 1,
  PERCENTAGE_DECIMALS_EXT: 2,
} as const;

export const LOCALES = {
  ES_AR: 'es-AR',
  PT_BR: 'pt-BR',
  EN_US: 'en-US',
  ES_CL: 'es-CL',
  ES_CO: 'es-CO',
  ES_PE: 'es-PE',
  ES_ES: 'es-ES',
  ES_MX: 'es-MX',
  ES_CR: 'es-CR',
  ES_UY: 'es-UY',
} as const;
export const DEFAULT_REGIONS: Readonly<Record<string, string>> = { es: LOCALES.ES_AR, pt: LOCALES.PT_BR };

interface LocaleStyle {
  decimal: string;
  isTickerFirst: boolean;
}
const commaAndTickerFirst: LocaleStyle = { decimal: decimalComma, isTickerFirst: true };

/** How each locale writes amounts. Locales without an entry use `DEFAULT_STYLE`. */
export const LOCALE_STYLES: Readonly<Record<string, LocaleStyle>> = {
  [LOCALES.ES_AR]: { decimal: decimalComma, isTickerFirst: false },
  [LOCALES.PT_BR]: commaAndTickerFirst,
  [LOCALES.ES_CL]: commaAndTickerFirst,
  [LOCALES.ES_CO]: commaAndTickerFirst,
  [LOCALES.ES_ES]: commaAndTickerFirst,
  [LOCALES.ES_UY]: commaAndTickerFirst,
  [LOCALES.EN_US]: { decimal: decimalDot, isTickerFirst: true },
};
export const DEFAULT_STYLE: LocaleStyle = { decimal: decimalDot, isTickerFirst: false };

/**
 * Amounts closer to zero than this are rounded to 8 decimals if they are positive, and become 0 if they are
 * negative.
 */
const SMALLEST_AMOUNT = 0.000001;
/** Amounts from this size on become 0. */
const TOO_LARGE_AMOUNT = 1e21;

export function validateCurrency(value: unknown): string {
  return typeof value === 'string' && /^[A-Z0-9]{3,5}$/.test(value) ? value : '';
}

export function validateLocale(value: unknown): string {
  if (typeof value !== 'string' || !/^[a-z]{2}(-[A-Z]{2})?$/.test(value)) return LOCALES.ES_AR;
  return DEFAULT_REGIONS[value] ?? value;
}

/** Texts aren't parsed as floats, which would lose some of their digits. */
function parseDigits(value: unknown): string {
  if (typeof value === 'number') return toPlainDigits(value);
  if (typeof value !== 'string' || !/^-?\d*\.?\d+$/.test(value)) return '0';
  const digits = toPlainDigits(value);
  const pointIndex = digits.indexOf('.');
  return pointIndex > 0 ? digits.slice(0, pointIndex + 1 + CRYPTO_DECIMALS_EXT) : digits;
}

/** Returns an amount as plain digits, or "0" if it can't be read. */
export function toPlainAmount(value: unknown): string {
  const digits = parseDigits(value);
  const amount = Number(digits);
  if (Number.isNaN(amount) || Math.abs(amount) >= TOO_LARGE_AMOUNT) return '0';
  if (Math.abs(amount) >= SMALLEST_AMOUNT) return digits;
  return amount > 0 ? new Decimal(digits).toFixed(CRYPTO_DECIMALS_EXT, Decimal.ROUND_HALF_UP) : '0';
}

export function validateAmount(value: unknown): number {
  return Number(toPlainAmount(value));
}

/** Truncates to the decimals of money. A smaller amount keeps its first digit after the zeros: 0.004. */
export function fiatAmountFormat(
  value: number | string,
  separator: string = decimalDot,
  decimals: number = FIAT_DECIMALS,
): string {
  const digits = toPlainDigits(value);
  const truncated = truncateDecimals(digits, decimals);
  const isTruncatedToZero = Number(truncated) === 0 && Number(digits) > 0;
  if (!isTruncatedToZero) return withSeparator(truncated, separator);
  const untilFirstDigit = /^0\.0*[1-9]/.exec(Number(digits).toFixed(10));
  return withSeparator(untilFirstDigit?.[0] ?? truncated, separator);
}

export function fiatAmountExtFormat(value: number | string = 0, separator: string = decimalDot): string {
  return withSeparator(truncateOrRound(value, FIAT_DECIMALS_EXT), separator);
}

export function cryptoAmountFormat(value: number | string = 0, separator: string = decimalDot): string {
  return withSeparator(truncateOrRound(value, CRYPTO_DECIMALS), separator);
}

export function cryptoAmountExtFormat(value: number | string = 0, separator: string = decimalDot): string {
  return withSeparator(truncateOrRound(value, CRYPTO_DECIMALS_EXT), separator);
}

/**
 * Truncates a number to this many decimals. It is rounded instead if it is closer to zero than 0.000001, or
 * if its last remaining digit is a 9 that rounding turns into 0: 1.23499 gives 1.2350.
 */
function truncateOrRound(value: number | string, decimals: number): string {
  const digits = toPlainDigits(value);
  const lastIndex = digits.indexOf('.') + decimals;
  const isNineRoundedUp =
    digits.charAt(lastIndex) === '9' && digits.charAt(lastIndex + 1) >= '5' && digits.includes('.');
  const isDust = /^-?0\.000000/.test(digits);
  if (!isNineRoundedUp && !isDust) return truncateDecimals(digits, decimals);
  return removeZeroSign(new Decimal(digits).toFixed(decimals, Decimal.ROUND_HALF_CEIL));
}

function withSeparator(digits: string, separator: string): string {
  return separator === decimalDot ? digits : replaceDotsAndCommas(digits, separator);
}

export function replaceDotsAndCommas(text: string, character: string): string {
  if (typeof text !== 'string') throw new TypeError('inputString debe ser una cadena.');
  assertSingleCharacter(character);
  return text.replace(/[.,]/g, character);
}

export function assertSingleCharacter(character: string): void {
  if (typeof character !== 'string' || character.length !== 1) {
    throw new TypeError('replacementChar debe ser un único caracter.');
  }
}

/** Adds thousand separators to a number that has the given decimal separator. */
export function formatStringNumber(
  text: string,
  decimalSeparator: string = decimalDot,
  groupSeparator: string = decimalComma,
): string {
  const [whole = '', fraction = ''] = text.split(decimalSeparator);
  return formatDecimal(`${whole}.${fraction}`, decimalSeparator, groupSeparator);
}

/** Returns the fraction as a text with two decimals (2.5 gives "0.50"), or the number 0 if there is none. */
export function extractDecimals(value: number): string | 0 | undefined {
  if (Number.isNaN(value)) return undefined;
  const fraction = new Decimal(value).minus(Math.floor(value));
  return fraction.isZero() ? 0 : fraction.toFixed(FIAT_DECIMALS);
}
