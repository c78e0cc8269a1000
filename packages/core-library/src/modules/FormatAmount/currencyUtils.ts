import { Decimal, formatDecimal, toPlainDigits, truncateDecimals, unsignZero } from '../../decimal.ts';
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
const TOO_LARGE_AMOUNT = 1e21;

export function validateCurrency(value: unknown): string {
  return typeof value === 'string' && /^[A-Z0-9]{3,5}$/.test(value) ? value : '';
}

export function validateLocale(value: unknown): string {
  if (typeof value !== 'string' || !/^[a-z]{2}(-[A-Z]{2})?$/.test(value)) return LOCALES.ES_AR;
  return DEFAULT_REGIONS[value] ?? value;
}

/**
 * Returns an amount as plain digits, or "0" if it can't be read. Texts aren't parsed as floats, which would
 * lose some of their digits.
 */
export function plainAmount(value: unknown): string {
  let plain = '0';
  if (typeof value === 'number') plain = toPlainDigits(value);
  else if (typeof value === 'string' && /^-?\d*\.?\d+$/.test(value)) {
    plain = toPlainDigits(value);
    const point = plain.indexOf('.');
    if (point > 0) plain = plain.slice(0, point + 1 + CRYPTO_DECIMALS_EXT);
  }
  const size = Number(plain);
  if (!(Math.abs(size) < TOO_LARGE_AMOUNT)) return '0';
  if (Math.abs(size) >= SMALLEST_AMOUNT) return plain;
  return size > 0 ? new Decimal(plain).toFixed(CRYPTO_DECIMALS_EXT, Decimal.ROUND_HALF_UP) : '0';
}

export function validateAmount(value: unknown): number {
  return Number(plainAmount(value));
}

/** Cuts to the decimals of money. A smaller positive amount keeps its first digit that isn't 0, as in 0.004. */
export function fiatAmountFormat(
  value: number | string,
  separator: string = decimalDot,
  decimals: number = FIAT_DECIMALS,
): string {
  const plain = toPlainDigits(value);
  const cut = truncateDecimals(plain, decimals);
  if (Number(cut) !== 0 || !(Number(plain) > 0)) return withSeparator(cut, separator);
  const small = /^0\.0*[1-9]/.exec(Number(plain).toFixed(10));
  return withSeparator(small?.[0] ?? cut, separator);
}

export function fiatAmountExtFormat(value: number | string = 0, separator: string = decimalDot): string {
  return withSeparator(cutOrRoundDecimals(value, FIAT_DECIMALS_EXT), separator);
}

export function cryptoAmountFormat(value: number | string = 0, separator: string = decimalDot): string {
  return withSeparator(cutOrRoundDecimals(value, CRYPTO_DECIMALS), separator);
}

export function cryptoAmountExtFormat(value: number | string = 0, separator: string = decimalDot): string {
  return withSeparator(cutOrRoundDecimals(value, CRYPTO_DECIMALS_EXT), separator);
}

/**
 * Cuts a number to this many decimals. It is rounded instead if it is closer to zero than 0.000001, or if its
 * last remaining digit is a 9 that rounding turns into 0: 1.23499 gives 1.2350.
 */
function cutOrRoundDecimals(value: number | string, decimals: number): string {
  const plain = toPlainDigits(value);
  const last = plain.indexOf('.') + decimals;
  const carries = plain.charAt(last) === '9' && plain.charAt(last + 1) >= '5' && plain.includes('.');
  const isDust = /^-?0\.000000/.test(plain);
  if (!carries && !isDust) return truncateDecimals(plain, decimals);
  return unsignZero(new Decimal(plain).toFixed(decimals, Decimal.ROUND_HALF_CEIL));
}

function withSeparator(plain: string, separator: string): string {
  return separator === decimalDot ? plain : replaceDotsAndCommas(plain, separator);
}

export function replaceDotsAndCommas(text: string, character: string): string {
  if (typeof text !== 'string') throw new TypeError('inputString debe ser una cadena.');
  requireCharacter(character);
  return text.replace(/[.,]/g, character);
}

export function requireCharacter(character: string): void {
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
