import { Exact, getBalanceTokenFormatted } from '../core/amounts';
import { isMovable, type WalletToken } from '../core/balances';
import { ApiChainIds } from '../core/constants';
import { isSameAddress } from '../core/isSameAddress';
import { flag, places, record, type Shape, type Shaped, text } from '../core/shapes';
import { host } from '../host';
import { cleanSymbol, formatNumber } from '../ui/formats';

const symbol: Shape<string> = (given) => {
  const read = text(given);
  return read === undefined ? undefined : cleanSymbol(read);
};

/** An entry of the list of what can be swapped into. */
export const swapListToken = record(
  { symbol, name: text, address: text, decimals: places },
  {
    logoURI: text,
    /** It can be allowed by a signature, without a transaction. */
    eip2612: flag,
  },
);
export type SwapListToken = Shaped<typeof swapListToken>;

/** Stands for the network's own coin, which has no contract, where an address is asked for. */
export const NATIVE_ADDRESS = '0xeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeee';

const wrapped: Readonly<Record<string, string>> = {
  [ApiChainIds.PolygonMainnet]: '0x0d500b1d8e8ef31e21c99d1db9a6444d3adf1270',
  [ApiChainIds.BscMainnet]: '0xbb4cdb9cbd36b01bd1cbaebf2de08d9173bc095c',
  [ApiChainIds.EthereumMainnet]: '0xC02aaA39b223FE8D0A0e5C4F27eAD9083C756Cc2',
  [ApiChainIds.Arbitrum]: '0x82aF49447D8a07e3bd95BD0d56f35241523fBab1',
};

/** The token that stands for a network's own coin, where there is one. */
export const getWrappedAddress = (chainId: string): string | undefined => wrapped[chainId];

export const addressOf = ({ isNative, addressContract }: WalletToken): string =>
  isNative ? NATIVE_ADDRESS : (addressContract ?? '');

/** Two tokens can have one symbol; no two have one contract. */
export const findByAddress = <Item>(
  items: readonly Item[],
  address: string | undefined,
  read: (item: Item) => string,
): Item | undefined => items.find((item) => isSameAddress(read(item), address));

/** The aggregator takes no BNB, and no other coin without a token that stands for it. */
export const canBeSwapped =
  (chainId: string) =>
  (token: WalletToken): boolean =>
    !token.possibleSpam &&
    token.symbol !== 'BNB' &&
    isMovable(token) &&
    (!token.isNative || getWrappedAddress(chainId) !== undefined);

/** Two tokens of one network, by their contracts. */
export interface SwapChoice {
  chainId: string;
  from?: string;
  to?: string;
}

/** Choosing the other side's token exchanges the two, since nothing can be swapped for itself. */
export const pick = (choice: SwapChoice, side: 'from' | 'to', address: string): SwapChoice => ({
  ...choice,
  [side]: address,
  ...(side === 'from' && isSameAddress(choice.to, address) && { to: choice.from }),
});

/**
 * How much of a holding can be swapped, in smallest units. A coin also pays for its conversion and for the permission
 * that follows: without them it would end as a token that can't be moved. `fee` is the permission's, in wei.
 */
export function spendableOf({ isNative, balance }: Pick<WalletToken, 'isNative' | 'balance'>, fee: string) {
  const keep = (fees: number) => {
    const left = new Exact(balance.amount).minus(isNative ? new Exact(fee).times(fees) : 0);
    return left.gt(0) ? left.toFixed(0) : '0';
  };
  // Keeps more than the fee is now: it may rise while the customer reads the price.
  return { offered: keep(2), most: keep(1.5) };
}

/** A token of the wallet as something to swap into. */
export const toSwapToken = (token: WalletToken, list: readonly SwapListToken[]): SwapListToken =>
  findByAddress(list, addressOf(token), ({ address }) => address) ?? {
    symbol: token.symbol,
    name: token.name,
    address: addressOf(token),
    decimals: token.decimals,
    logoURI: token.logo.url,
  };

/** What a part of a holding is worth, in dollars; nothing where nobody knows. */
export function partialValue(amount: string, { totalValue, balance }: WalletToken): string | undefined {
  if (Number.isNaN(Number(totalValue.amount)) || new Exact(balance.amountFormated).isZero()) return undefined;
  return new Exact(amount || 0).times(totalValue.amount).div(balance.amountFormated).toFixed(2);
}

/** What the aggregator answers. */
export interface QuoteAnswer {
  quote: {
    presets: { fast: { tokenFee: string } };
    prices: { usd: { fromToken: string; toToken: string } };
    /** In smallest units. */
    toTokenAmount: string;
  };
}

/** A price as it is shown. */
export interface SwapQuote {
  fromTokenPrice: string;
  networkCommission: string;
  toTokenAmount: string;
  /** The same in plain digits. */
  received: string;
  /** In dollars. What few trade can bring far less than its price tells. */
  worth: string;
}

export function describeQuote(
  { quote }: QuoteAnswer,
  fromSymbol: string,
  { symbol, decimals }: SwapListToken,
): SwapQuote {
  const { fromToken, toToken } = quote.prices.usd;
  const received = getBalanceTokenFormatted(quote.toTokenAmount, decimals);
  const whole = (units: string, code?: string) =>
    formatNumber(getBalanceTokenFormatted(units, decimals), { code });
  return {
    fromTokenPrice: `${host.writeAmount('1', fromSymbol)} = ${formatNumber(new Exact(fromToken).div(toToken).toString(), { code: symbol })}`,
    networkCommission: whole(quote.presets.fast.tokenFee, symbol),
    toTokenAmount: whole(quote.toTokenAmount),
    received,
    worth: new Exact(received).times(toToken).toFixed(2),
  };
}

const LACKS_FUNDS = ['Insufficient amount', 'Insufficient funds or allowance'];

/** Why there is no price, by the aggregator's words. */
export const refusalOf = (detail: unknown): string =>
  LACKS_FUNDS.includes(String(detail)) ? 'orvane_mobile_swap_no_funds_error' : 'orvane_mobile_swap_error';
