import { Decimal, formatDecimal, toDecimal } from '@zelto/core-library';
import dayjs from 'dayjs';
import type { AmountMask } from '@/lib/core/amountField';
import { type CountrySettings, withPercentSign } from '@/lib/core/numberFormats';

type Amount = number | string;

/** The market uses one number format in all countries, so that traders can compare across borders. */
const MARKET_STYLE = { thousandSeparator: '.', decimalSeparator: ',' } as const;

/**
 * Returns the mask for the market's amount fields. They use the market's number format, so that a price typed
 * as in the order book is read correctly.
 */
export const createMarketMask = (countrySettings: CountrySettings, precision: number): AmountMask => ({
  ...countrySettings,
  ...MARKET_STYLE,
  ownThousandSeparator: countrySettings.thousandSeparator,
  ownDecimalSeparator: countrySettings.decimalSeparator,
  precision,
});

/** Formats a number with exactly the given number of decimals. */
export function formatWithDecimals(value: Amount = 0, decimals = 0, suffix = ''): string {
  const rounded = toDecimal(value).toFixed(decimals, Decimal.ROUND_HALF_UP);
  const { decimalSeparator, thousandSeparator } = MARKET_STYLE;
  const text = formatDecimal(rounded, decimalSeparator, thousandSeparator);
  return `${text}${suffix && ` ${suffix}`}`;
}

/**
 * Formats an amount that the customer has, pays or gets. It is truncated, as when it is booked, since
 * rounding up would show money that isn't there.
 */
export const formatTruncated = (value: Amount = 0, decimals = 0, suffix = ''): string =>
  formatWithDecimals(toDecimal(value).toFixed(decimals, Decimal.ROUND_DOWN), decimals, suffix);

interface PricedPair {
  decimal_places_quote: number;
}

/**
 * Returns the number of decimals for a price. The price of a cheap coin needs more decimals than other
 * amounts in the same currency.
 */
export const getPriceDecimals = ({ decimal_places_quote }: PricedPair, currencyDecimals = 0): number =>
  Math.max(decimal_places_quote, currencyDecimals);

export const getFormatWithTwoDecimals = (value: Amount): string => formatWithDecimals(value, 2);

const MAGNITUDES = [
  { factor: 1e12, letter: 'T' },
  { factor: 1e9, letter: 'B' },
  { factor: 1e6, letter: 'M' },
  { factor: 1e3, letter: 'K' },
];

/** Formats a number in short form for a narrow column: 2500000 becomes "2,50M". */
export function formatCash(value: Amount, decimals = 0): string {
  const amount = toDecimal(value);
  if (!amount.isFinite()) return '';
  const magnitude = MAGNITUDES.find(({ factor }) => amount.gte(factor));
  if (!magnitude) return formatWithDecimals(value, decimals);
  const scaledAmount = amount.div(magnitude.factor).toFixed();
  return `${formatWithDecimals(scaledAmount, 2)}${magnitude.letter}`;
}

/** Returns how much a price differs from a reference, in percent; 0 if there is nothing to compare. */
export function getVariationPricePorcent(price: Amount, reference: Amount): number {
  const variation = toDecimal(price).div(toDecimal(reference)).minus(1).times(100).toNumber();
  return Number.isNaN(variation) || variation === Number.POSITIVE_INFINITY ? 0 : variation;
}

export const formatAsPercentage = (value: Amount): string =>
  withPercentSign(toDecimal(value).toFixed(2, Decimal.ROUND_HALF_UP).replace('.', ','));

/** Returns how much of an order has been executed, in whole percent. */
export function calculatedPorcent(remaining: Amount, total: Amount): string {
  const totalAmount = toDecimal(total);
  if (totalAmount.isZero()) return '100';
  const remainingPercentage = toDecimal(remaining).div(totalAmount).times(100);
  return new Decimal(100).minus(remainingPercentage).trunc().toFixed();
}

/** Returns the colour for a change, which is given as a number or as formatted text. */
export function getColorPorcentage(change: Amount): 'error' | 'success' {
  const isNegative = typeof change === 'number' ? change < 0 : change.includes('-');
  return isNegative ? 'error' : 'success';
}

/** Formats a date in the device's time zone. A single "Y" in the pattern stands for the full year. */
export const getFormatDate = (date: string | number | Date, pattern: string): string =>
  // Without a lookbehind, because older iPhones can't run a script that contains one.
  dayjs(date).format(pattern.replace(/(^|[^Y])Y(?!Y)/, '$1YYYY'));
