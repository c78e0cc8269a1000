/**
 * Nothing uses these functions and constants at present. Amounts and prices are written by `numberFormats.ts`,
 * and rates are found by `selectRate` (`src/money/prices/usePrice.ts`).
 */

import { amount, formatDecimal, groupThousands, toDecimal, toPlainDigits } from '@zelto/core-library';
import { accountCountries, chileWithoutAccounts, countries } from '../countries';
import { fiatLists, tickers } from '../currencies';
import { getDomainHost } from '../host';
import { type Amount, formatNumber, getSettingByCountry } from '../numberFormats';

export const {
  amountFormat,
  cryptoAmountFormat,
  cryptoAmountExtFormat,
  fiatAmountFormat,
  fiatAmountExtFormat,
  percentageAmountFormat,
  fiatToCrypto,
} = amount;

export const { countDecimals, removeRudandantZeros } = amount;

export const Decimal = { Comma: ',', Dot: '.' } as const;
export type Decimal = (typeof Decimal)[keyof typeof Decimal];

const getCountriesByDecimal = (decimal: Decimal) =>
  accountCountries.filter((code) => countries[code].numbers.decimalSeparator === decimal);

/** Separators of prices by country. Countries that aren't listed use the separators of the first row. */
export const COUNTRIES_PRICE = [
  {
    decimal: Decimal.Comma,
    thousands: Decimal.Dot,
    countries: [...getCountriesByDecimal(Decimal.Comma), chileWithoutAccounts],
  },
  { decimal: Decimal.Dot, thousands: Decimal.Comma, countries: getCountriesByDecimal(Decimal.Dot) },
] as const;

interface Price {
  value: number | string;
  symbol: string;
  country?: string | null;
  isFiat?: boolean;
}

/** Returns a number without an exponent, and any other text unchanged. */
function toTextWithoutExponent(value: number | string | null | undefined): string {
  const digits = toPlainDigits(value);
  return digits === 'NaN' ? String(value) : digits;
}

/**
 * Formats a price with all its decimals, so the caller has to truncate it first. Only fiat prices get
 * thousand separators.
 */
export function formatPrice({ value, symbol, country, isFiat }: Price): string {
  const { decimalSeparator, thousandSeparator } = getSettingByCountry(country);
  const digits = toTextWithoutExponent(value);
  return `${formatDecimal(digits, decimalSeparator, isFiat ? thousandSeparator : '')} ${symbol}`;
}

/** Returns the first number in a value, truncated and without its sign, or 0 if the value has no digits. */
export function formatValueDecimal(value: number | string | null | undefined, decimals: number): number {
  const truncatedNumber = new RegExp(`\\d+(\\.\\d{0,${decimals}})?`);
  const match = truncatedNumber.exec(toTextWithoutExponent(value));
  return Number(match?.[0] ?? 0);
}

interface RateByCurrencyParams<Rate> {
  rates?: { data?: readonly Rate[] | null } | null;
  currencyFrom: string;
  currencyTo: string;
}

export function findRateByCurrency<Rate extends { ticker: string }>({
  rates,
  currencyFrom,
  currencyTo,
}: RateByCurrencyParams<Rate>): Rate | undefined {
  return rates?.data?.find(({ ticker }) => ticker === `${currencyFrom}_${currencyTo}`);
}

export function formatVariationByValue(variation: number): string {
  return `${variation > 0 ? '+' : ''}${toPlainDigits(variation)}%`;
}

export function valueToStringPercentage(value: number): string {
  return `${toDecimal(value).times(100)}%`;
}

export function numberWithCommas(value: number | string): string {
  return groupThousands(String(value), ',');
}

interface CurrencyEntry {
  ticker?: string;
  currency?: string;
}

/** Returns the entry of a currency, or the last one if the list has several. */
export function extractCurrency<T extends CurrencyEntry>(list: readonly T[], code: string): T | undefined {
  return list.filter(({ ticker, currency }) => ticker === code || currency === code).at(-1);
}

/** Returns the last entry of a pair. What follows a second "_" in a ticker is ignored. */
export function extractCurrencyPair<T extends CurrencyEntry>(
  list: readonly T[],
  base: string,
  quote: string,
): T | undefined {
  return list.filter(({ ticker }) => ticker?.split('_', 2).join('_') === `${base}_${quote}`).at(-1);
}

export function formatValue(value: Amount, ticker: string): string {
  return formatNumber(value, ticker === tickers.USDC ? 'fiatWithoutFormat' : 'cryptoExtFormat');
}

export function getFiatSymbolForCountry(ticker: string): string | undefined {
  return fiatLists.fiatCurrencies.find((currency) => currency.ticker === ticker)?.symbol;
}

/** Replaces the first comma by a point. Returns false for anything but digits, points and commas. */
export function formatAmountInput(text: string | null | undefined): string | false | undefined {
  if (!text) return undefined;
  const textWithPoint = text.replace(',', '.');
  return /^[\d.,]+$/.test(textWithPoint) && textWithPoint;
}

/** Returns a balance or amount as a number. 0 if it isn't a number, or is too small to show. */
export function sanitizeDustAmount(value: unknown): number {
  const amount = typeof value === 'string' ? Number.parseFloat(value) : value;
  // JavaScript writes the smallest numbers with an exponent.
  const hasPlainDigits = typeof amount === 'number' && /^-?[\d.]+$/.test(String(amount));
  return hasPlainDigits ? amount : 0;
}

export function getLocalCurrency(): string | undefined {
  return getDomainHost().getState().account.data?.currency ?? undefined;
}
