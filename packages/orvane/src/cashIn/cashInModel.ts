import { addCosts, Currency, calculateCosts, type Decimal, roundToUnit } from '@zelto/core-library';
import { Exact, isPositiveAmount } from '../core/amounts';
import type { ExchangeCurrency } from '../core/exchange';
import { type ExchangeBalance, findRate, type NetworkToken, type Rate } from '../core/exchangeReads';

const COIN_DECIMALS = Currency.CRYPTO_DECIMALS_EXT;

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
 * minimum, or more if otherwise fewer coins would arrive than the network takes as its fee.
 */
export function getMinPurchaseAmount(
  exchangeMinimum: number,
  { commission, networkFee, rate, currency }: Terms,
): string {
  const smallestCoinUnit = new Exact(10).pow(-COIN_DECIMALS);
  const netAmount = Exact.max(smallestCoinUnit, networkFee).plus(networkFee).times(rate);
  const grossAmount = addCosts(netAmount, { fee: commission });
  const smallestAmount = grossAmount.toDecimalPlaces(Currency.getPrecision(currency), Exact.ROUND_UP);
  return Exact.max(exchangeMinimum, smallestAmount).toFixed();
}

/** Returns why a typed amount can't be spent; undefined if it can, or if no amount is typed yet. */
export function findCashInProblem(amount: string, { least, balance }: { least: string; balance: string }) {
  if (!isPositiveAmount(amount)) return undefined;
  if (new Exact(amount).lt(least)) return 'tooLittle';
  return new Exact(amount).gt(balance) ? 'tooMuch' : undefined;
}

/**
 * Splits a purchase into its fees and the coins that arrive. Rounds as the exchange does: fees to the nearest
 * smallest unit of the currency, coins down to theirs.
 */
export function calculateCashIn({ amount, commission, networkFee, rate, currency }: Order) {
  const toFiatDigits = (fiat: Decimal) => fiat.toFixed(Currency.getPrecision(currency));
  const { fee: walletCommission, rest } = calculateCosts(amount, { fee: commission }, currency);
  const networkFeeInFiat = roundToUnit(new Exact(networkFee).times(rate), currency);
  const totalInCoins = rest
    .div(rate)
    .toDecimalPlaces(COIN_DECIMALS, Exact.ROUND_DOWN)
    .minus(networkFee)
    .toFixed(COIN_DECIMALS);
  return {
    walletCommission: toFiatDigits(walletCommission),
    networkFeeInFiat: toFiatDigits(networkFeeInFiat),
    total: toFiatDigits(rest.minus(networkFeeInFiat)),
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

/** Returns the fee for sending a currency over a network; undefined if the exchange doesn't send it there. */
export const findTransferFee = (
  networkTokens: readonly NetworkToken[],
  currency: string,
): string | undefined => networkTokens.find((token) => token.currency === currency && token.enabled)?.fee;

interface ExchangeData {
  balances: readonly ExchangeBalance[];
  networkTokens: readonly NetworkToken[];
  currencies: readonly ExchangeCurrency[];
  rates: readonly Rate[];
  /** The currency of the customer's country, as in "ARS". */
  fiatCurrency: string;
}

/** Returns the exchange balances that can be sent over a network and exceed its fee. */
export const getReceivableTokens = ({
  balances,
  networkTokens,
  currencies,
  rates,
  fiatCurrency,
}: ExchangeData): ReceivableToken[] =>
  balances.flatMap(({ currency, amount }) => {
    const fee = findTransferFee(networkTokens, currency);
    if (fee === undefined || !new Exact(amount).gt(fee)) return [];
    const currencyInfo = currencies.find(({ ticker }) => ticker === currency);
    return {
      currency,
      name: currencyInfo?.name ?? currency,
      image: currencyInfo?.url_images?.image_svg,
      totalBalance: amount,
      fee,
      price: findRate(rates, currency, fiatCurrency),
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
  if (!isPositiveAmount(value)) return '0';
  if (!isFiat) return new Exact(value).toFixed();
  if (!token.price) return '0';
  return new Exact(value).div(token.price).toDecimalPlaces(COIN_DECIMALS, Exact.ROUND_DOWN).toFixed();
}

/**
 * Returns the most that can be sent: the balance minus the network fee, which is charged in addition to the
 * amount.
 */
export const getMaxTransferAmount = ({ totalBalance, fee }: ReceivableToken): string =>
  new Exact(totalBalance).minus(fee).toFixed();

export const toFiatAmount = (
  coins: string,
  price: string | undefined,
  fiatCurrency: string,
): string | undefined => price && new Exact(coins).times(price).toFixed(Currency.getPrecision(fiatCurrency));
