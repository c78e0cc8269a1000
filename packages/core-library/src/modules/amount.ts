import { toDecimal, toPlainDigits, truncateDecimals } from '../decimal.ts';
import { decimalConstants, replaceDotsAndCommas } from './FormatAmount/currencyUtils.ts';

export { decimalConstants, decimalTypes } from './FormatAmount/currencyUtils.ts';

export type Amount = number | string;

export interface AmountSettings {
  thousandSeparator: string;
  decimalSeparator: string;
  /** The number of decimals that can be typed. */
  precision: number;
}

/** Truncates or pads a number to this many decimals, without rounding. An invalid number gives "NaN". */
export function amountFormat(
  value: Amount | null = 0,
  decimals: number = decimalConstants.FIAT_DECIMALS,
  separator = '.',
): string {
  return replaceDotsAndCommas(truncateDecimals(toPlainDigits(value), decimals), separator);
}

const createAmountFormat =
  (decimals: number) =>
  (value: Amount | null = 0, separator = '.'): string =>
    amountFormat(value, decimals, separator);

export const fiatAmountFormat = createAmountFormat(decimalConstants.FIAT_DECIMALS);
export const fiatAmountExtFormat = createAmountFormat(decimalConstants.FIAT_DECIMALS_EXT);
export const cryptoAmountFormat = createAmountFormat(decimalConstants.CRYPTO_DECIMALS);
export const cryptoAmountExtFormat = createAmountFormat(decimalConstants.CRYPTO_DECIMALS_EXT);
export const percentageAmountFormat = createAmountFormat(decimalConstants.PERCENTAGE_DECIMALS);
export const percentageAmountExtFormat = createAmountFormat(decimalConstants.PERCENTAGE_DECIMALS_EXT);

/** Converts wei to ETH, although its name says gwei. One ETH is 10^18 wei. */
export function gweiToEth(value: Amount): string {
  return cryptoAmountExtFormat(toDecimal(value).div('1e18').toString(), ',');
}

type OptionalAmount = Amount | null | undefined;

/** Returns a text with eight decimals, 0 if the result is zero, or "NaN" if the amount or rate is missing. */
export function fiatToCrypto(fiat: OptionalAmount, rate: OptionalAmount): string | 0 {
  const crypto = toDecimal(fiat).div(toDecimal(rate));
  return crypto.isZero() ? 0 : cryptoAmountExtFormat(crypto.toString());
}

/**
 * Returns a text with this many decimals (two by default), 0 if the result is zero, or "NaN" if the amount or
 * rate is missing.
 */
export function cryptoToFiat(crypto: OptionalAmount, rate: OptionalAmount, decimals?: number): string | 0 {
  const fiat = toDecimal(crypto).times(toDecimal(rate));
  return fiat.isZero() ? 0 : amountFormat(fiat.toString(), decimals);
}

/** Converts the text of an amount field to plain digits with a decimal point. */
export function unformatAmount(text: string | null | undefined, settings: AmountSettings): string {
  if (!text) return '';
  const digits = [...text]
    .filter((character) => !settings.thousandSeparator.includes(character))
    .map((character) => (settings.decimalSeparator.includes(character) ? '.' : character))
    .join('');
  // A second leading zero, or a separator as the first character, starts the decimals.
  if (digits === '00' || digits === '.') return '0.';
  const pointIndex = digits.indexOf('.');
  return pointIndex < 0 ? digits : digits.slice(0, pointIndex + 1 + settings.precision);
}

export function countDecimals(value: Amount, separator = '.'): number {
  const text = String(value);
  const separatorIndex = text.lastIndexOf(separator);
  return separatorIndex < 0 ? 0 : text.length - separatorIndex - separator.length;
}

/** 10.00 becomes 10, 0.50 becomes 0.5, 007 becomes 7. */
export function removeRudandantZeros(value: Amount, separator = '.'): string {
  let text = String(value);
  while (text.includes(separator) && (text.endsWith('0') || text.endsWith(separator))) {
    text = text.slice(0, -1);
  }
  text = text.replace(/^0+/, '');
  return text === '' || text.startsWith(separator) ? `0${text}` : text;
}

export function isValidNumber(value: unknown): boolean {
  return !toDecimal(value).isNaN();
}

/** Whether more than 90 % of the total is left. */
export function isAlmostFull(total: OptionalAmount, remaining: OptionalAmount): boolean {
  return getPercentageLeft(total, remaining) > 90;
}

/** Whether less than 10 % of the total is left. */
export function isAlmostEmpty(total: OptionalAmount, remaining: OptionalAmount): boolean {
  return getPercentageLeft(total, remaining) < 10;
}

/** Returns the percentage that is left, or NaN for invalid values. Every comparison with NaN is false. */
function getPercentageLeft(total: OptionalAmount, remaining: OptionalAmount): number {
  const whole = toDecimal(total);
  const part = toDecimal(remaining);
  const isValid = whole.isFinite() && whole.gt(0) && part.gte(0) && part.lte(whole);
  return isValid ? part.times(100).div(whole).toNumber() : Number.NaN;
}
