import { Decimal, toDecimal } from '@zelto/core-library';

export const NOTHING = new Decimal(0);
/** Smaller amounts are rounding errors of earlier divisions. */
const DUST = new Decimal('0.000001');

/** Whatever is missing or can't be read counts as nothing, as does dust. */
export function amountOf(value: unknown): Decimal {
  const amount = toDecimal(value ?? '');
  return amount.isFinite() && amount.abs().gte(DUST) ? amount : NOTHING;
}

/** An amount that the service left out, or that is no number, is unknown and not 0. */
export const isAmountKnown = (amount: unknown): boolean =>
  `${amount ?? ''}`.trim() !== '' && toDecimal(amount).isFinite();

const SMALLEST_UNIT = '0.00000001';

/** Whether there is anything that could be sold, swapped or sent. */
export const isBalanceMoreThanDust = (amount: string): boolean => toDecimal(amount).gte(SMALLEST_UNIT);

/** Stands where an amount or a price isn't known. */
export const UNKNOWN = '-';

/** Hidden amounts keep their length, so that nothing moves. */
export const doubleAsterisk = (text: string): string => '*'.repeat(text.length);
