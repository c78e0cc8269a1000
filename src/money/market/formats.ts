import { Decimal, toDecimal, writeDecimal } from '@zelto/core-library';
import dayjs from 'dayjs';
import type { AmountMask } from '@/lib/core/amountMask';
import { type CountrySettings, inPercent } from '@/lib/core/numberFormats';

type Amount = number | string;

/** The trading market writes its numbers in one way for all countries: traders compare them across borders. */
const MARKET_STYLE = { thousandSeparator: '.', decimalSeparator: ',' } as const;

/** Its fields read and show them in that way too: a price typed as the order book writes it is that price. */
export const marketMask = (own: CountrySettings, precision: number): AmountMask => ({
  ...own,
  ...MARKET_STYLE,
  ownThousandSeparator: own.thousandSeparator,
  precision,
});

/** Exactly so many decimals. */
export function formatWithDecimals(value: Amount = 0, decimals = 0, suffix = ''): string {
  const rounded = toDecimal(value).toFixed(decimals, Decimal.ROUND_HALF_UP);
  const { decimalSeparator, thousandSeparator } = MARKET_STYLE;
  return `${writeDecimal(rounded, decimalSeparator, thousandSeparator)}${suffix && ` ${suffix}`}`;
}

/** What somebody has, pays or gets: cut as it is booked, since a rounded digit is money that isn't there. */
export const formatHeld = (value: Amount = 0, decimals = 0, suffix = ''): string =>
  formatWithDecimals(toDecimal(value).toFixed(decimals, Decimal.ROUND_DOWN), decimals, suffix);

interface PricedPair {
  decimal_places_quote: number;
}

/** Cheap coins have prices with more decimals than the money that they are quoted in. */
export const pricePlaces = ({ decimal_places_quote }: PricedPair, moneyPlaces = 0): number =>
  Math.max(decimal_places_quote, moneyPlaces);

export const getFormatWithTwoDecimals = (value: Amount): string => formatWithDecimals(value, 2);

const MAGNITUDES = [
  { from: 1e12, letter: 'T' },
  { from: 1e9, letter: 'B' },
  { from: 1e6, letter: 'M' },
  { from: 1e3, letter: 'K' },
];

/** Short enough for a column: 2500000 is "2,50M". */
export function formatCash(value: Amount, decimals = 0): string {
  const amount = toDecimal(value);
  if (!amount.isFinite()) return '';
  const magnitude = MAGNITUDES.find(({ from }) => amount.gte(from));
  if (!magnitude) return formatWithDecimals(value, decimals);
  return `${formatWithDecimals(amount.div(magnitude.from).toFixed(), 2)}${magnitude.letter}`;
}

const isNaNOrInfinity = (value: number): number =>
  Number.isNaN(value) || value === Number.POSITIVE_INFINITY ? 0 : value;

/** How far a price has moved from another, in percent; 0 where there is nothing to compare with. */
export const getVariationPricePorcent = (price: Amount, reference: Amount): number =>
  isNaNOrInfinity(toDecimal(price).div(toDecimal(reference)).minus(1).times(100).toNumber());

export const formatAsPercentage = (value: Amount): string =>
  inPercent(toDecimal(value).toFixed(2, Decimal.ROUND_HALF_UP).replace('.', ','));

/** How much of an order is done, in whole percent, from what is left of it. */
export function calculatedPorcent(part: Amount, total: Amount): string {
  const whole = toDecimal(total);
  if (whole.isZero()) return '100';
  return new Decimal(100).minus(toDecimal(part).div(whole).times(100)).trunc().toFixed();
}

/** The colour of a change, from its number or from its written text. */
export function getColorPorcentage(value: Amount): 'error' | 'success' {
  const isFall = typeof value === 'number' ? value < 0 : value.includes('-');
  return isFall ? 'error' : 'success';
}

/** In the customer's own time. A lone "Y" is the whole year. Older iPhones run no script with a lookbehind in it. */
export const getFormatDate = (date: string | number | Date, pattern: string): string =>
  dayjs(date).format(pattern.replace(/(^|[^Y])Y(?!Y)/, '$1YYYY'));
