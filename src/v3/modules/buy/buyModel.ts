import { Decimal, toDecimal } from '@zelto/core-library';
import { feeInCoins, takeFee } from '@/money/fees';
import type { ActionLimit } from '@/store/slices/limits';

interface Purchase {
  /** Plain digits of the account's money. */
  amount: string;
  gateway: string;
  limit: ActionLimit | undefined;
  /** Empty while it isn't known. */
  balance: string;
}

type BuyProblem =
  | { textKey: 'the_min_amount_buy_crypto_is' | 'the_max_amount_buy_crypto_is'; bound: string }
  | { textKey: 'no_enough_balance' };

/** Why so much can't be bought. An amount of 0 has no reason yet: nothing was typed. */
export function findBuyProblem({ amount, gateway, limit, balance }: Purchase): BuyProblem | undefined {
  const wanted = toDecimal(amount);
  // Where the limits don't know purchases they allow none out of the balance, and leave money from outside to the back end.
  const unlisted = gateway === 'balance' ? 0 : -1;
  const { min_amount, max_amount } = limit?.limits ?? { min_amount: unlisted, max_amount: unlisted };
  if (wanted.isZero()) return undefined;
  if ((min_amount ?? -1) >= 0 && wanted.lt(min_amount))
    return { textKey: 'the_min_amount_buy_crypto_is', bound: String(min_amount) };
  if ((max_amount ?? -1) >= 0 && wanted.gt(max_amount))
    return { textKey: 'the_max_amount_buy_crypto_is', bound: String(max_amount) };
  if (gateway === 'balance' && balance && wanted.gt(balance)) return { textKey: 'no_enough_balance' };
  return undefined;
}

interface Terms {
  /** Money that the customer pays. */
  amount: string;
  /** In percent. */
  fee: string;
  /** When another coin pays it. */
  alternativeFee: string;
  /** Money for one coin, and for one of the other. */
  rate: string;
  alternativeRate: string;
}

/** What a coin costs together with its fee in percent: as many as the whole amount buys at this price arrive. */
export const priceWithFee = (rate: string | number, fee: string): string =>
  toDecimal(rate)
    .div(toDecimal(1).minus(toDecimal(fee).div(100)))
    .toString();

const COIN_DECIMALS = 8;

/** What the exchange keeps of a purchase, and what arrives: money that is left, and the coins that it buys. */
export function priceBuy({ amount, fee, alternativeFee, rate, alternativeRate }: Terms) {
  const coinsFor = (money: Decimal) =>
    money.div(rate).toDecimalPlaces(COIN_DECIMALS, Decimal.ROUND_DOWN).toFixed();
  const { fee: kept, rest } = takeFee(amount, fee, 'money');
  return {
    fee: kept.toFixed(),
    received: rest.toFixed(),
    crypto: coinsFor(rest),
    /** The fee is paid beside the purchase. */
    alternative: {
      fee: feeInCoins(amount, alternativeFee, alternativeRate)?.toFixed(),
      received: amount,
      crypto: coinsFor(toDecimal(amount)),
    },
  };
}
