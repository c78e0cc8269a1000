import { Exact, getBalanceTokenFormatted } from '../core/amounts';
import { isTransferable, type WalletToken } from '../core/balances';
import { ApiChainIds } from '../core/constants';
import { isSameAddress } from '../core/isSameAddress';
import { flag, type InferShape, places, record, type Shape, text } from '../core/shapes';
import { host } from '../host';
import { cleanSymbol, formatNumber } from '../ui/formats';

const symbol: Shape<string> = (value) => {
  const parsed = text(value);
  return parsed === undefined ? undefined : cleanSymbol(parsed);
};

/** A token that can be received in a swap. */
export const swapListToken = record(
  { symbol, name: text, address: text, decimals: places },
  {
    logoURI: text,
    /** Whether a signature is enough to let the aggregator take the token, without a transaction. */
    eip2612: flag,
  },
);
export type SwapListToken = InferShape<typeof swapListToken>;

/** Used where a contract's address is needed for the native coin, which has none. */
export const NATIVE_ADDRESS = '0xeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeee';

const WRAPPED_ADDRESSES: Readonly<Record<string, string>> = {
  [ApiChainIds.PolygonMainnet]: '0x0d500b1d8e8ef31e21c99d1db9a6444d3adf1270',
  [ApiChainIds.BscMainnet]: '0xbb4cdb9cbd36b01bd1cbaebf2de08d9173bc095c',
  [ApiChainIds.EthereumMainnet]: '0xC02aaA39b223FE8D0A0e5C4F27eAD9083C756Cc2',
  [ApiChainIds.Arbitrum]: '0x82aF49447D8a07e3bd95BD0d56f35241523fBab1',
};

/** Returns the contract of the token that wraps a network's native coin. Undefined if there is none. */
export const getWrappedAddress = (chainId: string): string | undefined => WRAPPED_ADDRESSES[chainId];

export const getTokenAddress = ({ isNative, addressContract }: WalletToken): string =>
  isNative ? NATIVE_ADDRESS : (addressContract ?? '');

/** Finds a token by its contract, since two tokens can have the same symbol. */
export const findByAddress = <Item>(
  items: readonly Item[],
  address: string | undefined,
  getAddress: (item: Item) => string,
): Item | undefined => items.find((item) => isSameAddress(getAddress(item), address));

/** Whether a token can be swapped: the aggregator accepts neither BNB nor coins without a wrapped token. */
export const canBeSwapped =
  (chainId: string) =>
  (token: WalletToken): boolean =>
    !token.possibleSpam &&
    token.symbol !== 'BNB' &&
    isTransferable(token) &&
    (!token.isNative || getWrappedAddress(chainId) !== undefined);

/** The contracts of the two chosen tokens, both on the same network. */
export interface SwapChoice {
  chainId: string;
  from?: string;
  to?: string;
}

/**
 * Whether the token to receive is the one to give. A native coin counts as its wrapped token, since it is
 * converted into that before the swap.
 */
export const hasSameTokens = ({ chainId, from, to }: SwapChoice): boolean =>
  isSameAddress(from, to) || (from === NATIVE_ADDRESS && isSameAddress(getWrappedAddress(chainId), to));

/**
 * Returns the choice with another token on one side. If the token to receive is chosen as the token to give,
 * the two change places, since a token can't be swapped for itself.
 */
export const pick = (choice: SwapChoice, side: 'from' | 'to', address: string): SwapChoice => ({
  ...choice,
  [side]: address,
  ...(side === 'from' && hasSameTokens({ ...choice, from: address }) && { to: choice.from }),
});

/**
 * Returns how much of a balance can be swapped, in smallest units. Part of a native coin is kept for the fees
 * of its conversion and of the approval that follows. Otherwise the customer would be left with a wrapped
 * token that can't be moved. `fee` is the fee of the approval, in wei.
 */
export function getSpendable({ isNative, balance }: Pick<WalletToken, 'isNative' | 'balance'>, fee: string) {
  const subtractFees = (count: number) => {
    const remaining = new Exact(balance.amount).minus(isNative ? new Exact(fee).times(count) : 0);
    return remaining.gt(0) ? remaining.toFixed(0) : '0';
  };
  // `offered` is what "max" fills in. It keeps more for fees than the limit `most`, since fees may rise while
  // the customer reads the price.
  return { offered: subtractFees(2), most: subtractFees(1.5) };
}

/** Returns the entry of the list for a token of the wallet, or a new one if the list lacks it. */
export const toSwapToken = (token: WalletToken, list: readonly SwapListToken[]): SwapListToken =>
  findByAddress(list, getTokenAddress(token), ({ address }) => address) ?? {
    symbol: token.symbol,
    name: token.name,
    address: getTokenAddress(token),
    decimals: token.decimals,
    logoURI: token.logo.url,
  };

/** Returns the value of a part of a balance in dollars. Undefined if it isn't known. */
export function getPartialValue(amount: string, { totalValue, balance }: WalletToken): string | undefined {
  if (Number.isNaN(Number(totalValue.amount)) || new Exact(balance.amountFormated).isZero()) return undefined;
  return new Exact(amount || 0).times(totalValue.amount).div(balance.amountFormated).toFixed(2);
}

/** The aggregator's response to a request for a price. */
export interface QuoteResponse {
  quote: {
    presets: { fast: { tokenFee: string } };
    prices: { usd: { fromToken: string; toToken: string } };
    /** In smallest units. */
    toTokenAmount: string;
  };
}

/** A quote, as the swap screen shows it. */
export interface SwapQuote {
  fromTokenPrice: string;
  networkCommission: string;
  toTokenAmount: string;
  /** `toTokenAmount` in plain digits. */
  received: string;
  /** In dollars. A rarely traded token can bring far less than its price suggests. */
  worth: string;
}

export function describeQuote(
  { quote }: QuoteResponse,
  fromSymbol: string,
  { symbol, decimals }: SwapListToken,
): SwapQuote {
  const { fromToken, toToken } = quote.prices.usd;
  const received = getBalanceTokenFormatted(quote.toTokenAmount, decimals);
  const formatUnits = (units: string, code?: string) =>
    formatNumber(getBalanceTokenFormatted(units, decimals), { code });
  const oneFromToken = host.formatAmountWithCode('1', fromSymbol);
  const exchangeRate = new Exact(fromToken).div(toToken).toString();
  return {
    fromTokenPrice: `${oneFromToken} = ${formatNumber(exchangeRate, { code: symbol })}`,
    networkCommission: formatUnits(quote.presets.fast.tokenFee, symbol),
    toTokenAmount: formatUnits(quote.toTokenAmount),
    received,
    worth: new Exact(received).times(toToken).toFixed(2),
  };
}

const INSUFFICIENT_FUNDS_DETAILS = ['Insufficient amount', 'Insufficient funds or allowance'];

/** Returns the translation key of the reason why there is no price, from the aggregator's error message. */
export const getQuoteErrorKey = (detail: unknown): string =>
  INSUFFICIENT_FUNDS_DETAILS.includes(String(detail))
    ? 'orvane_mobile_swap_no_funds_error'
    : 'orvane_mobile_swap_error';
