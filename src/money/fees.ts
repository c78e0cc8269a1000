import { Decimal, toDecimal } from '@zelto/core-library';
import { decimals } from '@/lib/core/basics';

/** Money is booked in cents, coins in units of eight decimals. */
const DECIMALS = { money: decimals.FIAT_DECIMALS, coins: decimals.CRYPTO_DECIMALS_EXT } as const;
type Unit = keyof typeof DECIMALS;

type Amount = Decimal | string | number;

/**
 * Rounds a calculated amount to the unit in which it is booked. Halves are rounded up. Round only once, and
 * calculate everything that is shown from the rounded amount.
 */
export const roundToUnit = (amount: Decimal, unit: Unit): Decimal =>
  amount.toDecimalPlaces(DECIMALS[unit], Decimal.ROUND_HALF_UP);

/** Returns a fee of `percent` on an amount, and what is left of the amount. */
export function calculateFee(amount: Amount, percent: Amount, unit: Unit): { fee: Decimal; rest: Decimal } {
  const fee = roundToUnit(toDecimal(amount).times(percent).div(100), unit);
  return { fee, rest: toDecimal(amount).minus(fee) };
}

/** Returns the value of coins at a price per coin, the fee on it, and the rest. */
export function calculateProceeds(coins: Amount, price: Amount, percent: Amount) {
  const amount = toDecimal(coins).times(price).toDecimalPlaces(DECIMALS.money, Decimal.ROUND_DOWN);
  return { amount, ...calculateFee(amount, percent, 'money') };
}

/**
 * Returns a fee of `percent` on an amount if it is paid in a coin that costs `price`; undefined if the coin
 * has no price.
 */
export function feeInCoins(amount: Amount, percent: Amount, price: Amount): Decimal | undefined {
  if (!toDecimal(price).gt(0)) return undefined;
  return roundToUnit(toDecimal(amount).times(percent).div(100).div(price), 'coins');
}
