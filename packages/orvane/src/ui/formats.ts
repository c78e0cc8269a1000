import { Currency, string } from '@zelto/core-library';
import { Exact } from '../core/amounts';
import { host } from '../host';

const CRYPTO_DECIMALS_EXT = 8;

export interface NumberFormat {
  decimals?: number;
  /** Fills up with zeros: "1.50000000" for "1.5". */
  addZerosMissing?: boolean;
  /** The currency's code. It stands before or after the amount, as is usual in the customer's country. */
  code?: string;
}

const trimZeros = (digits: string) => (digits.includes('.') ? digits.replace(/\.?0+$/, '') : digits);

/**
 * Formats a number for display, not for calculations. Returns a dash for anything that isn't a number. The
 * number is rounded to one decimal more than is shown, and then the last decimal is cut off: with 8 decimals
 * 0.123456789 becomes 0.12345678, but 0.9999999999 becomes 1.
 */
export function formatNumber(
  value: number | string,
  { decimals = CRYPTO_DECIMALS_EXT, addZerosMissing = false, code }: NumberFormat = {},
): string {
  const number = toExact(value);
  if (!number) return host.formatAmountWithCode('-', code);
  const digits = number.toFixed(decimals + 1, Exact.ROUND_HALF_UP).slice(0, -1);
  const rounded = addZerosMissing ? digits : trimZeros(digits);
  const isZero = !/[1-9]/.test(rounded);
  return host.formatAmountWithCode(isZero ? rounded.replace('-', '') : rounded, code);
}

/** Formats an amount that the customer confirms, with all its digits. */
export const formatAllDigits = (amount: string, code?: string): string =>
  host.formatAmountWithCode(amount, code);

/** Formats an amount of money with all its decimals: two if its currency isn't known. */
export const formatMoney = (value: number | string, code?: string): string =>
  formatNumber(value, {
    decimals: Currency.getPrecision(code ?? '', Currency.FIAT_DECIMALS),
    addZerosMissing: true,
    code,
  });

type Amount = number | string | null | undefined;

function toExact(value: Amount) {
  if (value === null || value === undefined || value === '') return undefined;
  try {
    const number = new Exact(value);
    return number.isFinite() ? number : undefined;
  } catch {
    return undefined;
  }
}

/** Formats an amount in smallest units as tokens. The smaller it is, the more decimals are shown. */
export function formatWeiAmount(amount: Amount, decimals: Amount, code?: string): string {
  const units = toExact(amount);
  const tokenDecimals = toExact(decimals);
  if (!units || !tokenDecimals) return host.formatAmountWithCode('-', code);
  const tokens = units
    .div(new Exact(10).pow(tokenDecimals))
    .toDecimalPlaces(CRYPTO_DECIMALS_EXT, Exact.ROUND_HALF_UP);
  const isSmall = !tokens.isZero() && tokens.lte(0.05);
  const rounded = isSmall
    ? tokens.toFixed(CRYPTO_DECIMALS_EXT)
    : tokens.toDecimalPlaces(tokens.gt(1000) ? 0 : 2, Exact.ROUND_HALF_UP).toFixed();
  return host.formatAmountWithCode(rounded, code);
}

/** Formats the value of an amount in smallest units, at the price of one token. */
export function getFiatValue(amount: Amount, decimals: Amount, price: Amount, code?: string): string {
  const units = toExact(amount);
  const unitPrice = toExact(price);
  const tokenDecimals = toExact(decimals);
  if (!units || !unitPrice || !tokenDecimals) return host.formatAmountWithCode('-', code);
  const total = units.times(unitPrice).div(new Exact(10).pow(tokenDecimals));
  return total.gt(0) && total.lt(0.01)
    ? `< ${host.formatAmountWithCode('0.01', code)}`
    : formatMoney(total.toFixed(), code);
}

interface HistoryAmount {
  /** In smallest units. */
  number: Amount;
  decimals: Amount;
  /** Whether this is a gas price. It is shown in gwei, for a coin with 18 decimals. */
  isGas?: boolean;
  /** The number of significant digits. If absent, all digits are shown. */
  shortenTo?: number;
  /** The currency's code. */
  code?: string;
}

const GAS_DIGITS = 3;
const MIN_AMOUNT = '0.00001';

/** Formats an amount or a gas price of the history. */
export function balanceParse({ number, decimals, isGas, shortenTo, code }: HistoryAmount): string {
  const units = toExact(number || undefined);
  const tokenDecimals = toExact(decimals || undefined);
  if (!units || !tokenDecimals) return '-';
  if (isGas) {
    const price = units.div(new Exact(10).pow(tokenDecimals.div(2))).toSignificantDigits(GAS_DIGITS);
    return host.formatAmountWithCode(price.toFixed(Math.max(0, GAS_DIGITS - 1 - price.e)), code);
  }
  const tokens = units.div(new Exact(10).pow(tokenDecimals));
  if (tokens.isZero()) return host.formatAmountWithCode('0', code);
  if (tokens.lt(MIN_AMOUNT)) return `<${host.formatAmountWithCode(MIN_AMOUNT, code)}`;
  const rounded = shortenTo ? tokens.toSignificantDigits(shortenTo) : tokens;
  return host.formatAmountWithCode(rounded.toFixed(), code);
}

const padToTwoDigits = (part: number) => String(part).padStart(2, '0');

const NO_DATE = { day: '-', time: '-' };
/** In characters. A shorter text is a date without a time, which is shown as dashes. */
const MIN_DATE_LENGTH = 18;

/** Formats a date as day and time in the customer's time zone. Unix time is in seconds. */
export function getDateFormatted(value: string | number | null | undefined, isUnixSeconds = false) {
  if (!value || (!isUnixSeconds && String(value).length < MIN_DATE_LENGTH)) return NO_DATE;
  const date = new Date(isUnixSeconds ? Number(value) * 1000 : value);
  if (Number.isNaN(date.getTime())) return NO_DATE;
  return {
    day: [date.getDate(), date.getMonth() + 1]
      .map(padToTwoDigits)
      .concat(String(date.getFullYear()))
      .join('/'),
    time: [date.getHours(), date.getMinutes(), date.getSeconds()].map(padToTwoDigits).join(':'),
  };
}

/** Formats a date in the given language, such as "July 3, 2024". */
export const getLocaleDate = (date: string | number | Date, language: string): string =>
  new Date(date).toLocaleDateString(language, { year: 'numeric', month: 'long', day: 'numeric' });

/** An address or a hash with its middle left out: `to` characters of its beginning, `from` of its end. */
export function generateEllipsis({ text, to, from }: { text?: string | null; to: number; from: number }) {
  const fullText = text ?? '';
  return `${fullText.slice(0, to)}...${from > 0 ? fullText.slice(-from) : ''}`;
}

export const { cleanName } = string;

const MAX_SYMBOL_LENGTH = 12;

/**
 * Cleans and shortens a token's symbol. Its creator may choose a long one, which would push amounts and
 * buttons off the screen.
 */
export function cleanSymbol(symbol: string | null | undefined): string {
  const text = cleanName(symbol);
  return text.length > MAX_SYMBOL_LENGTH ? `${text.slice(0, MAX_SYMBOL_LENGTH - 1)}…` : text;
}

/** Cleans a name and capitalises its first letter. */
export function toCapitalize(name: string | null | undefined): string {
  const text = cleanName(name);
  return `${text.charAt(0).toUpperCase()}${text.slice(1)}`;
}
