import { Decimal, toDecimal } from '@zelto/core-library';
import { decimals } from '@/lib/core/basics';

/** Money is booked in cents, coins in units of eight decimals. */
const DECIMALS = { money: decimals.FIAT_DECIMALS, coins: decimals.CRYPTO_DECIMALS_EXT } as const;
type Unit = keyof typeof DECIMALS;

type Amount = Decimal | string | number;

/** What is booked of a calculated amount: rounded once, ties upward. Whatever is shown of it is calculated from that. */
export const roundToUnit = (amount: Decimal, unit: Unit): Decimal =>
  amount.toDecimalPlaces(DECIMALS[unit], Decimal.ROUND_HALF_UP);

/** What a fee in percent takes of an amount, and what is left of it. */
export function takeFee(amount: Amount, percent: Amount, unit: Unit): { fee: Decimal; rest: Decimal } {
  const fee = roundToUnit(toDecimal(amount).times(percent).div(100), unit);
  return { fee, rest: toDecimal(amount).minus(fee) };
}

/** What coins bring at so much money for one, and what the fee leaves of that. */
export function priceCoins(coins: Amount, price: Amount, percent: Amount) {
  const amount = toDecimal(coins).times(price).toDecimalPlaces(DECIMALS.money, Decimal.ROUND_DOWN);
  return { amount, ...takeFee(amount, percent, 'money') };
}

/** The same fee when a coin pays it, at so much money for one; nothing where the coin has no price. */
export function feeInCoins(amount: Amount, percent: Amount, price: Amount): Decimal | undefined {
  if (!toDecimal(price).gt(0)) return undefined;
  return roundToUnit(toDecimal(amount).times(percent).div(100).div(price), 'coins');
}
