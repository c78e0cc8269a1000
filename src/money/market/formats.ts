import { Decimal, toDecimal, writeDecimal } from '@zelto/core-library';
import { numberStyle } from '@/lib/core/numberFormats';

type Amount = number | string;

/** Exactly so many decimals, in the style of all the customer's numbers. */
export function formatWithDecimals(value: Amount, decimals = 0, suffix = ''): string {
  const rounded = toDecimal(value).toFixed(decimals, Decimal.ROUND_HALF_UP);
  const { decimalSeparator, thousandSeparator } = numberStyle();
  return `${writeDecimal(rounded, decimalSeparator, thousandSeparator)}${suffix && ` ${suffix}`}`;
}

/** How far a price has moved from another, in percent; 0 where there is nothing to compare with. */
export function getVariationPricePorcent(price: Amount, reference: Amount): number {
  const change = toDecimal(price).dividedBy(toDecimal(reference)).minus(1).times(100);
  return change.isFinite() ? change.toNumber() : 0;
}

export const formatAsPercentage = (value: Amount): string => formatWithDecimals(value, 2, '%');
