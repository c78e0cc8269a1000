import { Exact, getBalanceTokenFormatted, getBaseUnits, isAmount } from '../core/amounts';
import type { WalletToken } from '../core/balances';
import { EMPTY_TRX_DATA_TO_SEND } from '../core/constants';
import { isSameAddress } from '../core/isSameAddress';
import type { SwapListToken } from '../swap/swapModel';
import type { EstimatedTxFee } from '../transactions/gasModel';
import { encodeTransfer } from '../transactions/tokenCalls';

/** What the customer has put in. */
export interface Entry {
  /** Plain digits, in dollars or in tokens. */
  value: string;
  isUSD: boolean;
  /** "All": the amount follows the fee, and the balance only where that falls. */
  isMax: boolean;
  /** The balance at that press. What arrives later stays: nobody has asked to send it. */
  held?: string;
}

type Token = Pick<WalletToken, 'isNative' | 'decimals' | 'balance' | 'price'>;

/** Dollars for one token; nothing where nobody knows. */
export function priceOf({ price, balance }: Token): string | undefined {
  const holding = Number(balance.amountFormated);
  if (!Number.isFinite(Number(price.amount)) || price.amount === '' || !holding) return undefined;
  return new Exact(price.amount).div(balance.amountFormated).toFixed();
}

export interface Sent {
  /** In the token's smallest units: exactly what leaves. */
  units: string;
  /** The same in whole tokens. */
  amount: string;
  usd?: string;
}

/** The amount that the entry means. Undefined while it is no number, or while "all" needs a fee that isn't known. */
export function amountOf(
  { value, isUSD, isMax, held }: Entry,
  token: Token,
  fee: EstimatedTxFee | undefined,
): Sent | undefined {
  const price = priceOf(token);
  const describe = (units: string): Sent => {
    const amount = getBalanceTokenFormatted(units, token.decimals);
    return { units, amount, usd: price && new Exact(amount).times(price).toFixed(2) };
  };
  if (isMax) {
    const all = Exact.min(token.balance.amount, held ?? token.balance.amount);
    if (!token.isNative) return describe(all.toFixed());
    if (!fee) return undefined;
    const most = all.minus(fee.wei);
    return describe(most.gt(0) ? most.toFixed(0) : '0');
  }
  if (!isAmount(value) || (isUSD && !price)) return undefined;
  const amount = isUSD ? new Exact(value).div(price ?? 1).toFixed() : value;
  return describe(getBaseUnits(amount, token.decimals));
}

/** The amount for which the fee is estimated: at most the balance, since the network refuses to estimate more. */
export const measuredOf = (sent: Pick<Sent, 'units'> | undefined, { balance }: Token): string | undefined =>
  sent && new Exact(sent.units).gt(balance.amount) ? balance.amount : sent?.units;

interface Check {
  entry: Entry;
  token: Token;
  sent: Sent | undefined;
  fee: EstimatedTxFee | undefined;
  /** Of the network's own coin, in wei; nothing while it isn't known. */
  coins: string | undefined;
}

/** Why the amount can't be sent. */
export function findSendProblem({ entry, token, sent, fee, coins }: Check) {
  if (!sent) return undefined;
  if (new Exact(sent.units).gt(token.balance.amount)) return 'orvane_mobile_cashin_error_insufficient_amount';
  if (entry.isMax && token.isNative && sent.units === '0') return 'orvane_mobile_max_error';
  if (!fee || coins === undefined) return undefined;
  const needed = new Exact(fee.wei).plus(token.isNative ? sent.units : 0);
  return needed.gt(coins) ? 'orvane_mobile_swap_native_token_error' : undefined;
}

/**
 * Whether a token is the exchange's currency of its symbol. Others can have that symbol too, as those that came over a
 * bridge, and the exchange credits none of them. Where no known token has the currency's own name, one of its symbol has
 * to do, and where there is none, the symbol alone; while the known ones can't be read, nothing does.
 */
export function isCurrency(
  { symbol, addressContract, isNative }: Pick<WalletToken, 'symbol' | 'addressContract' | 'isNative'>,
  currency: { name?: string },
  known: readonly Pick<SwapListToken, 'symbol' | 'name' | 'address'>[] | undefined,
): boolean {
  if (isNative || !known) return isNative;
  const alike = known.filter((token) => token.symbol === symbol);
  const own = alike.filter(({ name }) => name === currency.name);
  const taken = own.length > 0 ? own : alike;
  return taken.length === 0 || taken.some(({ address }) => isSameAddress(address, addressContract));
}

/** The transaction that moves a token; nothing for one whose contract isn't known. */
export const transferOf = (
  { addressContract, isNative }: Pick<WalletToken, 'addressContract' | 'isNative'>,
  { address, units }: { address: string; units: string },
) => {
  if (isNative) return { to: address, value: units, data: EMPTY_TRX_DATA_TO_SEND };
  return addressContract
    ? { to: addressContract, value: '0', data: encodeTransfer(address, units) }
    : undefined;
};
