import { Decimal, toDecimal } from '@zelto/core-library';
import { getPrecision } from '@/lib/core/amountMask';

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

/** Returns the value of coins in `money` at a price per coin, the fee on that value, and the rest. */
export function calculateProceeds(coins: Amount, price: Amount, percent: Amount, money: string) {
  const amount = toDecimal(coins).times(price).toDecimalPlaces(getPrecision(money), Decimal.ROUND_DOWN);
  return { amount, ...calculateFee(amount, percent, money) };
}

/**
 * Returns a fee of `percent` on an amount if it is paid in a coin that costs `price`; undefined if the coin
 * has no price.
 */
export function calculateFeeInCoins(
  amount: Amount,
  percent: Amount,
  price: Amount,
  coin: string,
): Decimal | undefined {
  if (!toDecimal(price).gt(0)) return undefined;
  return roundToUnit(toDecimal(amount).times(percent).div(100).div(price), coin);
}
