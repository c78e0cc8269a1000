import { Decimal, toDecimal } from '@zelto/core-library';

export const ZERO = new Decimal(0);

/** Smaller amounts are rounding errors of earlier divisions. */
const DUST = new Decimal('0.000001');

/** Converts a value to a decimal. Returns 0 if the value is missing, unreadable or dust. */
export function toAmount(value: unknown): Decimal {
  const amount = toDecimal(value ?? '');
  return amount.isFinite() && amount.abs().gte(DUST) ? amount : ZERO;
}

/** Whether an amount is known. An amount that is missing, or isn't a number, is unknown and not 0. */
export const isNumericAmount = (amount: unknown): boolean =>
  `${amount ?? ''}`.trim() !== '' && toDecimal(amount).isFinite();

const SMALLEST_UNIT = '0.00000001';

/** Whether a balance is large enough to be sold, swapped or sent. */
export const isBalanceMoreThanDust = (amount: string): boolean => toDecimal(amount).gte(SMALLEST_UNIT);

/** Shown where an amount or a price isn't known. */
export const UNKNOWN = '-';

/** Hides an amount behind asterisks. The text keeps its length, so that the layout doesn't shift. */
export const doubleAsterisk = (text: string): string => '*'.repeat(text.length);
