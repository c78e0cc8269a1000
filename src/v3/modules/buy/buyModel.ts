import { Decimal, toDecimal } from '@zelto/core-library';
import { getPrecision } from '@/lib/core/amountMask';
import { calculateFee, calculateFeeInCoins } from '@/money/fees';
import type { Fees } from '@/money/gateways/gatewayActions';
import type { ActionLimit } from '@/store/slices/limits';

/** Value of a limit that doesn't apply. */
const NO_LIMIT = -1;

interface Purchase {
  /** In the account's currency, as an unformatted decimal. */
  amount: string;
  gateway: string;
  limit: ActionLimit | undefined;
  /** Empty while the balance is loading. */
  balance: string;
}

type BuyProblem =
  | { textKey: 'the_min_amount_buy_crypto_is' | 'the_max_amount_buy_crypto_is'; bound: string }
  | { textKey: 'no_enough_balance' };

/**
 * Returns why the amount can't be bought. Undefined if it can, and for an amount of 0, because nothing has
 * been typed yet.
 */
export function findBuyProblem({ amount, gateway, limit, balance }: Purchase): BuyProblem | undefined {
  const parsedAmount = toDecimal(amount);
  if (parsedAmount.isZero()) return undefined;

  const isPaidFromBalance = gateway === 'balance';
  // If the limits don't list purchases through this gateway, none can be paid from the balance. Purchases that
  // are paid from outside have no limit here, because the back end decides.
  const defaultLimit = isPaidFromBalance ? 0 : NO_LIMIT;
  const { min_amount, max_amount } = limit?.limits ?? { min_amount: defaultLimit, max_amount: defaultLimit };
  const hasMinimum = (min_amount ?? NO_LIMIT) >= 0;
  const hasMaximum = (max_amount ?? NO_LIMIT) >= 0;

  if (hasMinimum && parsedAmount.lt(min_amount))
    return { textKey: 'the_min_amount_buy_crypto_is', bound: String(min_amount) };
  if (hasMaximum && parsedAmount.gt(max_amount))
    return { textKey: 'the_max_amount_buy_crypto_is', bound: String(max_amount) };
  if (isPaidFromBalance && balance && parsedAmount.gt(balance)) return { textKey: 'no_enough_balance' };
  return undefined;
}

interface Terms extends Fees {
  /** What the customer pays, in the account's currency. */
  amount: string;
  moneyTicker: string;
  /** The coin that is bought. */
  ticker: string;
  /** Price of the coin that is bought. */
  rate: string;
  /** Price of the coin that can pay the fee. */
  alternativeRate: string;
}

/**
 * Returns the price of a coin including a fee in percent: the whole amount divided by this price gives the
 * coins that arrive.
 */
export function getPriceWithFee(rate: string | number, fee: string): string {
  const shareAfterFee = toDecimal(1).minus(toDecimal(fee).div(100));
  return toDecimal(rate).div(shareAfterFee).toString();
}

/** Returns the fee, the money left after it (`received`) and the coins that this money buys (`crypto`). */
export function calculatePurchase({ amount, moneyTicker, ticker, rate, alternativeRate, ...fees }: Terms) {
  const convertToCoins = (money: Decimal) =>
    money.div(rate).toDecimalPlaces(getPrecision(ticker), Decimal.ROUND_DOWN).toFixed();
  const { fee, rest } = calculateFee(amount, fees.fee, moneyTicker);
  const { alternativeFee, alternativeTicker = '' } = fees;
  return {
    fee: fee.toFixed(),
    received: rest.toFixed(),
    crypto: convertToCoins(rest),
    /**
     * The same values if another coin pays the fee, so that the whole amount is spent on the coin that is
     * bought.
     */
    alternative: {
      fee: calculateFeeInCoins(amount, alternativeFee, alternativeRate, alternativeTicker)?.toFixed(),
      received: amount,
      crypto: convertToCoins(toDecimal(amount)),
    },
  };
}
