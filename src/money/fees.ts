import { addCosts, calculateCosts, calculateFee, Decimal, roundToUnit, toDecimal } from '@zelto/core-library';
import { getPrecision } from '@/lib/core/amountField';
import { isNumericAmount } from './amounts';
import type { Fees } from './gateways/gatewayActions';

export { calculateFee, roundToUnit };

type Amount = Decimal | string | number;

export type FeeState = 'charged' | 'none' | 'unknown';

/**
 * Returns whether a fee or its percentage is charged. If it is missing or isn't a number, it is unknown. Choose
 * the text for a fee by this state, with a text for each state.
 */
export function getFeeState(fee: unknown): FeeState {
  if (!isNumericAmount(fee)) return 'unknown';
  return toDecimal(fee).isZero() ? 'none' : 'charged';
}

/** Returns the value of coins in `money` at a price per coin, the fee on that value, and the rest. */
export function calculateProceeds(coins: Amount, price: Amount, percent: Amount, money: string) {
  const amount = toDecimal(coins).times(price).toDecimalPlaces(getPrecision(money), Decimal.ROUND_DOWN);
  return { amount, ...calculateCosts(amount, { fee: percent }, money) };
}

export interface TradeTerms {
  /** What the coins are worth, in money. */
  amount: Amount;
  moneyTicker: string;
  fees: Fees;
  /** The price of the other coin that can pay the fee, and the customer's balance of it after the trade. */
  alternativeRate?: Amount;
  alternativeBalance?: Amount;
}

/**
 * Returns what a purchase or a sale costs, and what is left of its amount. `alternative` has the same values if
 * another coin pays the fee. Its `fee` is undefined if that coin has no price.
 */
export function calculateTradeCosts({
  amount,
  moneyTicker,
  fees,
  alternativeRate = 0,
  alternativeBalance = 0,
}: TradeTerms) {
  const { fee, rest } = calculateCosts(amount, fees, moneyTicker);
  const { alternativePercentage: percentage, alternativeTicker: currency = '' } = fees;
  const alternativeFee = toDecimal(alternativeRate).gt(0)
    ? roundToUnit(toDecimal(amount).times(percentage).div(100).div(alternativeRate), currency)
    : undefined;
  return {
    percentage: fees.fee,
    fee: fee.toFixed(),
    currency: moneyTicker,
    rest: rest.toFixed(),
    alternative: {
      percentage,
      fee: alternativeFee?.toFixed(),
      currency,
      rest: calculateCosts(amount, { ...fees, fee: 0 }, moneyTicker).rest.toFixed(),
      feeInMoney: calculateFee(amount, percentage, moneyTicker).fee.toFixed(),
      isEnough: alternativeFee !== undefined && toDecimal(alternativeBalance).gte(alternativeFee),
    },
  };
}

/**
 * Returns the price of a coin including what a purchase costs: the whole amount divided by this price gives the
 * coins that arrive.
 */
export const getPriceWithFee = (rate: Amount, fees: Fees): string => addCosts(rate, fees).toString();
