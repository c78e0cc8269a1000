import { Exact } from '../core/amounts';

const CRYPTO_DECIMALS_EXT = 8;

export interface NumberFormat {
  decimals?: number;
  decimalSeparator?: string;
  thousandSeparator?: string;
  /** Written in front. */
  ticker?: string;
  /** "1.5" is "1.50000000". */
  addZerosMissing?: boolean;
  /** A last digit that rounds up to the next whole number does so; else everything behind it is cut. */
  round?: boolean;
}

/** For money of a country. */
export const fiatConfig: NumberFormat = { decimals: 2 };

const withoutZeros = (digits: string) => (digits.includes('.') ? digits.replace(/\.?0+$/, '') : digits);

function group(
  digits: string,
  { decimalSeparator = '.', thousandSeparator = ',' }: NumberFormat = {},
): string {
  const [whole = '', fraction] = digits.split('.');
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, thousandSeparator);
  return fraction ? `${grouped}${decimalSeparator}${fraction}` : grouped;
}

/** For the eye alone: the text can't be calculated with. What is no number is a dash. */
export function formatNumber(value: number | string, format: NumberFormat = {}): string {
  const { decimals = CRYPTO_DECIMALS_EXT, ticker = '', addZerosMissing = false, round = true } = format;
  const number = toExact(value);
  if (!number) return '-';
  const digits = round
    ? number.toFixed(decimals + 1, Exact.ROUND_HALF_UP).slice(0, -1)
    : number.toFixed(decimals, Exact.ROUND_DOWN);
  const shown = addZerosMissing ? digits : withoutZeros(digits);
  return `${ticker}${group(/[1-9]/.test(shown) ? shown : shown.replace('-', ''), format)}`;
}

/** Every digit of an amount that somebody confirms. */
export const formatAll = (amount: string): string => group(amount);

function toExact(value: number | string | null | undefined) {
  if (value === null || value === undefined || value === '') return undefined;
  try {
    const number = new Exact(value);
    return number.isFinite() ? number : undefined;
  } catch {
    return undefined;
  }
}

type Amount = number | string | null | undefined;

/** A token's amount for display, from its smallest units: the smaller it is, the more digits it has. */
export function formatWeiAmount(amount: Amount, decimals: Amount): string {
  const units = toExact(amount);
  const places = toExact(decimals);
  if (!units || !places) return '-';
  const whole = units
    .div(new Exact(10).pow(places))
    .toDecimalPlaces(CRYPTO_DECIMALS_EXT, Exact.ROUND_HALF_UP);
  if (whole.isZero()) return '0';
  if (whole.lte(0.05)) return whole.toFixed(CRYPTO_DECIMALS_EXT);
  return group(whole.toDecimalPlaces(whole.gt(1000) ? 0 : 2, Exact.ROUND_HALF_UP).toFixed());
}

/** What an amount in smallest units is worth at the price of one whole token. */
export function getFiatValue(amount: Amount, decimals: Amount, price: Amount): string {
  const units = toExact(amount);
  const each = toExact(price);
  const places = toExact(decimals);
  if (!units || !each || !places) return '-';
  const value = units.times(each);
  const whole = value.div(new Exact(10).pow(places));
  return whole.gt(0) && whole.lt(0.01) ? '< 0.01' : formatWeiAmount(value.toFixed(), decimals);
}

interface HistoryAmount {
  /** In smallest units. */
  number: Amount;
  decimals: Amount;
  /** The price of gas: gwei, of a coin with 18 decimals. */
  isGas?: boolean;
  /** How many digits it has, all of them when absent. */
  shortenTo?: number;
}

const GAS_DIGITS = 3;
const LEAST_SHOWN = '0.00001';

/** Amounts and fees of the history. */
export function balanceParse({ number, decimals, isGas = false, shortenTo = 0 }: HistoryAmount): string {
  const units = toExact(number || undefined);
  const places = toExact(decimals || undefined);
  if (!units || !places) return '-';
  if (isGas) {
    const price = units.div(new Exact(10).pow(places.div(2))).toSignificantDigits(GAS_DIGITS);
    return price.toFixed(Math.max(0, GAS_DIGITS - 1 - price.e));
  }
  const whole = units.div(new Exact(10).pow(places));
  if (whole.isZero()) return '0';
  if (whole.lt(LEAST_SHOWN)) return `<${LEAST_SHOWN}`;
  return shortenTo ? whole.toSignificantDigits(shortenTo).toFixed() : group(whole.toFixed());
}

const twoDigits = (part: number) => String(part).padStart(2, '0');

const NO_DATE = { day: '-', time: '-' };
/** A shorter text has no time. */
const SHORTEST_DATE = 18;

/** The day and the time where the customer is. Unix time comes in seconds. */
export function getDateFormatted(value: string | number | null | undefined, isUnixSeconds = false) {
  if (!value || (!isUnixSeconds && String(value).length < SHORTEST_DATE)) return NO_DATE;
  const date = new Date(isUnixSeconds ? Number(value) * 1000 : value);
  if (Number.isNaN(date.getTime())) return NO_DATE;
  return {
    day: [date.getDate(), date.getMonth() + 1].map(twoDigits).concat(String(date.getFullYear())).join('/'),
    time: [date.getHours(), date.getMinutes(), date.getSeconds()].map(twoDigits).join(':'),
  };
}

/** "July 3, 2024". */
export const getLocaleDate = (date: string | number | Date): string =>
  new Date(date).toLocaleDateString('en-US', { year: 'numeric', month: 'long', day: 'numeric' });

/** An address or a hash with its middle left out: `to` characters of its beginning, `from` of its end. */
export function generateEllipsis({ text, to, from }: { text?: string | null; to: number; from: number }) {
  const whole = text ?? '';
  return `${whole.slice(0, to)}...${from > 0 ? whole.slice(-from) : ''}`;
}

const LONGEST_NAME = 120;

/**
 * A name that a stranger has written, fit to stand among our own texts: one line, of a bearable length, and without
 * signs that turn the direction of what follows.
 */
export const cleanName = (name: string | null | undefined): string =>
  (name ?? '')
    .replace(/[\u200E\u200F\u202A-\u202E\u2066-\u2069]/g, '')
    .replace(/[\p{Cc}\s]+/gu, ' ')
    .trim()
    .slice(0, LONGEST_NAME);

/** The first letter becomes a capital. */
export function toCapitalize(name: string | null | undefined): string {
  const text = cleanName(name);
  return `${text.charAt(0).toUpperCase()}${text.slice(1)}`;
}
