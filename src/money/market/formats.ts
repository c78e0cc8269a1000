import { Decimal, formatDecimal, toDecimal } from '@zelto/core-library';
import dayjs from 'dayjs';
import type { AmountMask } from '@/lib/core/amountMask';
import { type CountrySettings, withPercentSign } from '@/lib/core/numberFormats';

type Amount = number | string;

/** The market uses one number format in all countries, so that traders can compare across borders. */
const MARKET_STYLE = { thousandSeparator: '.', decimalSeparator: ',' } as const;

/**
 * Returns the mask for the market's amount fields. They use the market's number format, so that a price typed
 * as in the order book is read correctly.
 */
export const marketMask = (countrySettings: CountrySettings, precision: number): AmountMask => ({
  ...countrySettings,
  ...MARKET_STYLE,
  ownThousandSeparator: countrySettings.thousandSeparator,
  precision,
});

/** Formats a number with exactly the given number of decimals. */
export function formatWithDecimals(value: Amount = 0, decimals = 0, suffix = ''): string {
  const rounded = toDecimal(value).toFixed(decimals, Decimal.ROUND_HALF_UP);
  const { decimalSeparator, thousandSeparator } = MARKET_STYLE;
  return `${formatDecimal(rounded, decimalSeparator, thousandSeparator)}${suffix && ` ${suffix}`}`;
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
export const priceDecimals = ({ decimal_places_quote }: PricedPair, moneyPlaces = 0): number =>
  Math.max(decimal_places_quote, moneyPlaces);

export const getFormatWithTwoDecimals = (value: Amount): string => formatWithDecimals(value, 2);

const MAGNITUDES = [
  { from: 1e12, letter: 'T' },
  { from: 1e9, letter: 'B' },
  { from: 1e6, letter: 'M' },
  { from: 1e3, letter: 'K' },
];

/** Formats a number in short form for a narrow column: 2500000 becomes "2,50M". */
export function formatCash(value: Amount, decimals = 0): string {
  const amount = toDecimal(value);
  if (!amount.isFinite()) return '';
  const magnitude = MAGNITUDES.find(({ from }) => amount.gte(from));
  if (!magnitude) return formatWithDecimals(value, decimals);
  return `${formatWithDecimals(amount.div(magnitude.from).toFixed(), 2)}${magnitude.letter}`;
}

const isNaNOrInfinity = (value: number): number =>
  Number.isNaN(value) || value === Number.POSITIVE_INFINITY ? 0 : value;

/** Returns how much a price differs from a reference, in percent; 0 if there is nothing to compare. */
export const getVariationPricePorcent = (price: Amount, reference: Amount): number =>
  isNaNOrInfinity(toDecimal(price).div(toDecimal(reference)).minus(1).times(100).toNumber());

export const formatAsPercentage = (value: Amount): string =>
  withPercentSign(toDecimal(value).toFixed(2, Decimal.ROUND_HALF_UP).replace('.', ','));

/** Returns how much of an order is done, in whole percent. `part` is the amount that is left. */
export function calculatedPorcent(part: Amount, total: Amount): string {
  const whole = toDecimal(total);
  if (whole.isZero()) return '100';
  return new Decimal(100).minus(toDecimal(part).div(whole).times(100)).trunc().toFixed();
}

/** Returns the colour for a change, which is given as a number or as formatted text. */
export function getColorPorcentage(value: Amount): 'error' | 'success' {
  const isFall = typeof value === 'number' ? value < 0 : value.includes('-');
  return isFall ? 'error' : 'success';
}

/**
 * Formats a date in the device's time zone. A single "Y" stands for the full year. The regular expression has
 * no lookbehind, because older iPhones can't run a script that contains one.
 */
export const getFormatDate = (date: string | number | Date, pattern: string): string =>
  dayjs(date).format(pattern.replace(/(^|[^Y])Y(?!Y)/, '$1YYYY'));
