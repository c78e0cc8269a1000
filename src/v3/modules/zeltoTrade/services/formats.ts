import { Decimal, toDecimal, writeDecimal } from '@zelto/core-library';

type Amount = number | string;

/** The market writes its numbers in one way for everybody: a dot between thousands, a comma before decimals. */
export function formatWithDecimals(value: Amount, decimals = 0, suffix = ''): string {
  const rounded = toDecimal(value).toFixed(decimals, Decimal.ROUND_HALF_UP);
  return `${writeDecimal(rounded, ',', '.')}${suffix && ` ${suffix}`}`;
}

/** How far a price has moved from another, in percent; 0 where there is nothing to compare with. */
export function getVariationPricePorcent(price: Amount, reference: Amount): number {
  const change = toDecimal(price).dividedBy(toDecimal(reference)).minus(1).times(100);
  return change.isFinite() ? change.toNumber() : 0;
}

export const formatAsPercentage = (value: number): string => `${value.toFixed(2).replace('.', ',')}%`;
