import { Decimal, toDecimal } from '../decimal.ts';
import { getPrecision } from './Currency/Currency.ts';

type Amount = Decimal | string | number;

/**
 * Rounds a calculated amount to the smallest unit of its currency, in which it is booked. Halves are rounded
 * up. Round only once, and calculate everything that is shown from the rounded amount.
 */
export const roundToUnit = (amount: Decimal, currency: string): Decimal =>
  amount.toDecimalPlaces(getPrecision(currency), Decimal.ROUND_HALF_UP);

/** Returns a fee of `percent` on an amount in a currency, and what is left of the amount. */
export function calculateFee(amount: Amount, percent: Amount, currency: string) {
  const fee = roundToUnit(toDecimal(amount).times(percent).div(100), currency);
  return { fee, rest: toDecimal(amount).minus(fee) };
}

/** Returns the amount of which `rest` is left after a fee of `percent`, unrounded. */
export function addFee(rest: Amount, percent: Amount): Decimal {
  const shareAfterFee = toDecimal(1).minus(toDecimal(percent).div(100));
  return toDecimal(rest).div(shareAfterFee);
}

/** A value for each cost of a purchase or a sale. The type checker names the places where a new one is missing. */
export type TradeCosts<Value> = Record<'fee', Value>;

const sum = (costs: TradeCosts<Decimal>): Decimal => Decimal.sum(...Object.values(costs));

/** Returns the costs of a purchase or a sale, in percent of its amount, and what is left of the amount. */
export function calculateCosts(amount: Amount, percentages: TradeCosts<Amount>, currency: string) {
  const costs: TradeCosts<Decimal> = { fee: calculateFee(amount, percentages.fee, currency).fee };
  return { ...costs, rest: toDecimal(amount).minus(sum(costs)) };
}

/** Returns the amount of which `rest` is left after these costs, unrounded. */
export function addCosts(rest: Amount, percentages: TradeCosts<Amount>): Decimal {
  const costs: TradeCosts<Decimal> = { fee: toDecimal(percentages.fee) };
  return addFee(rest, sum(costs));
}
