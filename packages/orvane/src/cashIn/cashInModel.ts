import { Currency } from '@zelto/core-library';
import { Exact, isAmount } from '../core/amounts';
import type { ExchangeCurrency } from '../core/exchange';
import { type ExchangeBalance, type NetworkToken, type Rate, rateOf } from '../core/exchangeReads';

const COIN_DECIMALS = Currency.CRYPTO_DECIMALS_EXT;

type Figure = InstanceType<typeof Exact>;

interface Terms {
  /** Per cent. */
  commission: string;
  /** In coins. */
  networkFee: string;
  /** Price of one coin, in the account's currency. */
  rate: string;
  /** The account's currency. */
  currency: string;
}

interface Order extends Terms {
  /** What the customer spends, in the account's currency. */
  amount: string;
}

/**
 * Returns the smallest amount that can be spent on coins, in the account's currency. This is the exchange's
 * minimum, or more if the fees would otherwise leave less than the smallest unit of the coin.
 */
export function minPurchaseAmount(limit: number, { commission, networkFee, rate, currency }: Terms): string {
  const smallest = new Exact(10).pow(-COIN_DECIMALS).plus(networkFee).times(rate);
  const withCommission = smallest.div(new Exact(1).minus(new Exact(commission).div(100)));
  const least = withCommission.toDecimalPlaces(Currency.getPrecision(currency), Exact.ROUND_UP);
  return Exact.max(limit, least).toFixed();
}

/** Returns why a typed amount can't be spent; undefined if it can, or if no amount is typed yet. */
export function findCashInProblem(value: string, { least, balance }: { least: string; balance: string }) {
  if (!isAmount(value)) return undefined;
  if (new Exact(value).lt(least)) return 'tooLittle';
  return new Exact(value).gt(balance) ? 'tooMuch' : undefined;
}

/**
 * Splits a purchase into its fees and the coins that arrive. Rounds as the exchange does: fees to the nearest
 * smallest unit of the money, coins down to theirs.
 */
export function calculateCashIn({ amount, commission, networkFee, rate, currency }: Order) {
  const decimals = Currency.getPrecision(currency);
  const inUnits = (value: Figure) => value.toDecimalPlaces(decimals, Exact.ROUND_HALF_UP);
  const money = (value: Figure) => value.toFixed(decimals);
  const walletCommission = inUnits(new Exact(amount).times(commission).div(100));
  const networkFeeInFiat = inUnits(new Exact(networkFee).times(rate));
  const bought = new Exact(amount).minus(walletCommission);
  const totalInFiat = bought.minus(networkFeeInFiat);
  const totalInCoins = bought
    .div(rate)
    .toDecimalPlaces(COIN_DECIMALS, Exact.ROUND_DOWN)
    .minus(networkFee)
    .toFixed(COIN_DECIMALS);
  return {
    walletCommission: money(walletCommission),
    networkFeeInFiat: money(networkFeeInFiat),
    total: money(totalInFiat),
    totalInCoins,
    /** The fees use up the whole amount, so no coins would arrive. */
    isEmpty: !new Exact(totalInCoins).gt(0),
  };
}

/** A balance at the exchange that can be moved to the wallet over one network. */
export interface ReceivableToken {
  currency: string;
  name: string;
  image?: string;
  totalBalance: string;
  fee: string;
  /** Price of one coin, in the account's currency. Undefined if the exchange has none. */
  price?: string;
}

interface Holdings {
  balances: readonly ExchangeBalance[];
  networkTokens: readonly NetworkToken[];
  currencies: readonly ExchangeCurrency[];
  rates: readonly Rate[];
  /** The account's currency, as in "ARS". */
  money: string;
}

/** Returns the exchange balances that can be sent over a network and exceed its fee. */
export const receivableTokens = ({
  balances,
  networkTokens,
  currencies,
  rates,
  money,
}: Holdings): ReceivableToken[] =>
  balances.flatMap(({ currency, amount }) => {
    const networkToken = networkTokens.find((token) => token.currency === currency && token.enabled);
    if (!networkToken || !new Exact(amount).gt(networkToken.fee)) return [];
    const currencyInfo = currencies.find(({ ticker }) => ticker === currency);
    return {
      currency,
      name: currencyInfo?.name ?? currency,
      image: currencyInfo?.url_images?.image_svg,
      totalBalance: amount,
      fee: networkToken.fee,
      price: rateOf(rates, currency, money),
    };
  });

interface Transfer {
  value: string;
  /** `value` is an amount of money, not of coins. */
  isFiat: boolean;
  token: ReceivableToken;
}

/**
 * Returns how many coins a transfer sends. An amount of money is converted, and rounded down to the decimals
 * that the exchange keeps.
 */
export function toCoinAmount({ value, isFiat, token }: Transfer): string {
  if (!isAmount(value)) return '0';
  if (!isFiat) return new Exact(value).toFixed();
  if (!token.price) return '0';
  return new Exact(value).div(token.price).toDecimalPlaces(COIN_DECIMALS, Exact.ROUND_DOWN).toFixed();
}

/**
 * Returns the most that can be sent: the balance minus the network fee, which is charged in addition to the
 * amount.
 */
export const maxTransferAmount = ({ totalBalance, fee }: ReceivableToken): string =>
  new Exact(totalBalance).minus(fee).toFixed();

export const toFiatAmount = (coins: string, price: string | undefined, money: string): string | undefined =>
  price && new Exact(coins).times(price).toFixed(Currency.getPrecision(money));
