import { Currency, calculateCosts, type Decimal, roundToUnit } from '@zelto/core-library';
import { Exact, isPositiveAmount } from '../core/amounts';
import type { ExchangeCurrency } from '../core/exchange';
import { type ExchangeBalance, findRate, type NetworkToken, type Rate } from '../core/exchangeReads';

const COIN_DECIMALS = Currency.CRYPTO_DECIMALS_EXT;

interface Order {
  /** What the customer spends, in the account's currency. */
  amount: string;
  /** Per cent. */
  commission: string;
  /** In coins. */
  networkFee: string;
  /** Price of one coin, in the account's currency. */
  rate: string;
  /** The account's currency. */
  currency: string;
}

/** Returns why a typed amount can't be spent; undefined if it can, or if no amount is typed yet. */
export function findCashInProblem(amount: string, { least, balance }: { least: number; balance: string }) {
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
  const coins = rest.div(rate).toDecimalPlaces(COIN_DECIMALS, Exact.ROUND_DOWN).minus(networkFee);
  return {
    walletCommission: toFiatDigits(walletCommission),
    networkFeeInFiat: toFiatDigits(networkFeeInFiat),
    total: toFiatDigits(Exact.max(0, rest.minus(networkFeeInFiat))),
    totalInCoins: Exact.max(0, coins).toFixed(COIN_DECIMALS),
    /** The fees use up the whole amount, so no coins would arrive. */
    isEmpty: !coins.gt(0),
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
