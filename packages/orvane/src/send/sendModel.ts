import { Exact, getBalanceTokenFormatted, getBaseUnits, isPositiveAmount } from '../core/amounts';
import type { WalletToken } from '../core/balances';
import { EMPTY_TRX_DATA_TO_SEND } from '../core/constants';
import { isSameAddress } from '../core/isSameAddress';
import type { SwapListToken } from '../swap/swapModel';
import { type EstimatedTxFee, isBelowLowestFee } from '../transactions/gasModel';
import { encodeTransfer } from '../transactions/tokenCalls';

/** The amount as the customer has entered it. */
export interface Entry {
  /** Plain digits, in dollars or in tokens. */
  value: string;
  isUSD: boolean;
  /**
   * Whether "max" was pressed. The amount then changes with the fee, and with the balance if that falls below
   * `held`.
   */
  isMax: boolean;
  /** The balance when "max" was pressed, since tokens that arrive later aren't meant to be sent. */
  held?: string;
}

type Token = Pick<WalletToken, 'isNative' | 'decimals' | 'balance' | 'price'>;

/** Returns the price of one token in dollars, or undefined if it isn't known. */
export function getTokenPrice({ price, balance }: Token): string | undefined {
  const tokenCount = Number(balance.amountFormated);
  const isPriceKnown = Number.isFinite(Number(price.amount)) && price.amount !== '';
  if (!isPriceKnown || !tokenCount) return undefined;
  return new Exact(price.amount).div(balance.amountFormated).toFixed();
}

export interface Sent {
  /** The exact amount that is sent, in the token's smallest units. */
  units: string;
  /** The same amount in tokens, such as "0.5". */
  amount: string;
  usd?: string;
}

/** Returns the amount to send. Undefined if the typed one isn't above 0, or needs an unknown price or fee. */
export function getAmountToSend(
  { value, isUSD, isMax, held }: Entry,
  token: Token,
  fee: EstimatedTxFee | undefined,
): Sent | undefined {
  const price = getTokenPrice(token);
  const toSent = (units: string): Sent => {
    const amount = getBalanceTokenFormatted(units, token.decimals);
    return { units, amount, usd: price && new Exact(amount).times(price).toFixed(2) };
  };

  if (isMax) {
    const balance = Exact.min(token.balance.amount, held ?? token.balance.amount);
    if (!token.isNative) return toSent(balance.toFixed());
    if (!fee) return undefined;
    const balanceAfterFee = balance.minus(fee.wei);
    return toSent(balanceAfterFee.gt(0) ? balanceAfterFee.toFixed(0) : '0');
  }

  if (!isPositiveAmount(value) || (isUSD && !price)) return undefined;
  const amount = isUSD ? new Exact(value).div(price ?? 1).toFixed() : value;
  return toSent(getBaseUnits(amount, token.decimals));
}

/** The amount for which the fee is estimated: at most the balance, since the network refuses to estimate more. */
export const getUnitsForFeeEstimate = (
  sent: Pick<Sent, 'units'> | undefined,
  { balance }: Token,
): string | undefined => {
  const exceedsBalance = sent && new Exact(sent.units).gt(balance.amount);
  return exceedsBalance ? balance.amount : sent?.units;
};

interface SendCheck {
  entry: Entry;
  token: Token;
  sent: Sent | undefined;
  /** The fee at the lowest priority. */
  lowestFee: EstimatedTxFee | undefined;
  /** The balance of the native coin in wei. Undefined if it isn't known. */
  coins: string | undefined;
}

/** Returns the translation key of the reason why the amount can't be sent, or undefined if none is known. */
export function findSendProblem({ entry, token, sent, lowestFee, coins }: SendCheck) {
  if (!sent) return undefined;
  if (new Exact(sent.units).gt(token.balance.amount)) return 'orvane_mobile_cashin_error_insufficient_amount';
  if (entry.isMax && token.isNative && sent.units === '0') return 'orvane_mobile_max_error';
  return isBelowLowestFee(coins, lowestFee?.wei) ? 'orvane_mobile_swap_native_token_error' : undefined;
}

/**
 * Whether a token is the exchange's currency with the same symbol. Other tokens can share the symbol, such as
 * bridged ones, but the exchange doesn't credit them. So the token's contract must belong to a known token
 * with the currency's symbol and name, or with the symbol alone if none has the name. If no known token has
 * the symbol, any contract is accepted. While the known tokens aren't loaded, only the native coin is
 * accepted.
 */
export function isExchangeCurrency(
  { symbol, addressContract, isNative }: Pick<WalletToken, 'symbol' | 'addressContract' | 'isNative'>,
  currency: { name?: string },
  knownTokens: readonly Pick<SwapListToken, 'symbol' | 'name' | 'address'>[] | undefined,
): boolean {
  if (isNative || !knownTokens) return isNative;
  const withSymbol = knownTokens.filter((token) => token.symbol === symbol);
  const withSymbolAndName = withSymbol.filter(({ name }) => name === currency.name);
  const candidates = withSymbolAndName.length > 0 ? withSymbolAndName : withSymbol;
  return candidates.length === 0 || candidates.some(({ address }) => isSameAddress(address, addressContract));
}

/** Returns the transaction that sends a token, or undefined if the token's contract isn't known. */
export const buildTransfer = (
  { addressContract, isNative }: Pick<WalletToken, 'addressContract' | 'isNative'>,
  { address, units }: { address: string; units: string },
) => {
  if (isNative) return { to: address, value: units, data: EMPTY_TRX_DATA_TO_SEND };
  return addressContract
    ? { to: addressContract, value: '0', data: encodeTransfer(address, units) }
    : undefined;
};
