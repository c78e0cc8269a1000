import { Decimal, toDecimal } from '@zelto/core-library';
import { getPrecision } from '@/lib/core/amountMask';
import { calculateFee, feeInCoins } from '@/money/fees';
import type { Fees } from '@/money/gateways/gatewayActions';
import type { ActionLimit } from '@/store/slices/limits';

interface Purchase {
  /** In the account's currency, as an unformatted decimal. */
  amount: string;
  gateway: string;
  limit: ActionLimit | undefined;
  /** Empty while the balance isn't known. */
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
  // If the limits don't list purchases through this gateway, none can be paid from the balance (0). Purchases
  // that are paid from outside have no limit here (-1), because the back end decides.
  const defaultLimit = gateway === 'balance' ? 0 : -1;
  const { min_amount, max_amount } = limit?.limits ?? { min_amount: defaultLimit, max_amount: defaultLimit };
  if (parsedAmount.isZero()) return undefined;
  if ((min_amount ?? -1) >= 0 && parsedAmount.lt(min_amount))
    return { textKey: 'the_min_amount_buy_crypto_is', bound: String(min_amount) };
  if ((max_amount ?? -1) >= 0 && parsedAmount.gt(max_amount))
    return { textKey: 'the_max_amount_buy_crypto_is', bound: String(max_amount) };
  if (gateway === 'balance' && balance && parsedAmount.gt(balance)) return { textKey: 'no_enough_balance' };
  return undefined;
}

interface Terms extends Fees {
  /** What the customer pays, in the account's currency. */
  amount: string;
  moneyTicker: string;
  /** The coin that is bought. */
  ticker: string;
  /** Price of the coin that is bought. `alternativeRate` is the price of the coin that can pay the fee. */
  rate: string;
  alternativeRate: string;
}

/**
 * Returns the price of a coin including a fee in percent: the whole amount divided by this price gives the
 * coins that arrive.
 */
export const priceWithFee = (rate: string | number, fee: string): string =>
  toDecimal(rate)
    .div(toDecimal(1).minus(toDecimal(fee).div(100)))
    .toString();

/** Returns the fee, the money left after it (`received`) and the coins that this money buys (`crypto`). */
export function calculatePurchase({ amount, moneyTicker, ticker, rate, alternativeRate, ...fees }: Terms) {
  const coinsFor = (money: Decimal) =>
    money.div(rate).toDecimalPlaces(getPrecision(ticker), Decimal.ROUND_DOWN).toFixed();
  const { fee, rest } = calculateFee(amount, fees.fee, moneyTicker);
  return {
    fee: fee.toFixed(),
    received: rest.toFixed(),
    crypto: coinsFor(rest),
    /**
     * The same values if another coin pays the fee, so that the whole amount is spent on the coin that is
     * bought.
     */
    alternative: {
      fee: feeInCoins(amount, fees.alternativeFee, alternativeRate, fees.alternativeTicker ?? '')?.toFixed(),
      received: amount,
      crypto: coinsFor(toDecimal(amount)),
    },
  };
}
