import { type QueryClient, useInfiniteQuery, useQuery, useQueryClient } from '@tanstack/react-query';
import { isBackingOff, keepFirstPage, refetchChanged, useNextPage } from '@zelto/norvela';
import { cleanName, cleanSymbol } from '../ui/formats';
import { useGetAccount } from './account';
import { buildUrlWithParams, getOrvaneBackendBaseUrl } from './addresses';
import { Exact, getBalanceTokenFormatted, getPriceTokenFormatted } from './amounts';
import { apiOrvane } from './clients';
import { LIMIT } from './constants';
import { isSameAddress } from './isSameAddress';
import { useMayRefetch } from './pendingPayments';
import { amount, count, flag, type InferShape, list, places, record, type Shape, text } from './shapes';
import { useUser } from './user';

/** Name, symbol and the like come from the token's contract: each may be missing. */
const balance = record(
  {
    /** "native" for the network's own coin. */
    type: text,
    data: record(
      { balance_wei: amount },
      {
        token_address: text,
        logo: text,
        symbol: text,
        decimals: places,
        possible_spam: flag,
        /** What the whole holding is worth. */
        currency_prices: record({}, { USD: amount }),
      },
    ),
  },
  { display_name: text, classification: record({}, { chain_id: text }), last_sync_datetime: text },
);

const UNKNOWN_VALUE = { amount: 'N/A', currency: '' };
/**
 * If a holding seems to be worth more, the token's price is a mistake or a fraud. Such a price is ignored,
 * since it would dwarf all other amounts.
 */
const MAX_PLAUSIBLE_USD = 1e12;

/** A token that the customer holds, or the network's own coin. */
export interface WalletToken {
  name: string;
  /** Absent for a native coin. */
  addressContract?: string;
  /** URL of an image, which may be missing or broken. */
  logo: { url?: string };
  symbol: string;
  decimals: number;
  isNative: boolean;
  chain_id: string | null;
  balance: {
    /** In the token's smallest units. */
    amount: string;
    symbol: string;
    /** In whole tokens: plain digits, exact. */
    amountFormated: string;
  };
  /** What the whole holding is worth, not one token. In dollars, as plain digits, or "N/A" if unknown. */
  price: { amount: string; currency: string };
  /** The same as `price`, with two decimals. */
  totalValue: { amount: string; currency: string };
  /** When the back end last updated the balance. */
  updatedAt?: string;
  possibleSpam: boolean;
}

function toToken(holding: InferShape<typeof balance>): WalletToken {
  const { display_name, type, classification, last_sync_datetime, data } = holding;
  const { balance_wei, possible_spam = false, decimals = 0 } = data;
  const symbol = cleanSymbol(data.symbol);
  const reportedUsd = Number(data.currency_prices?.USD ?? Number.NaN);
  const isPlausible = !possible_spam && reportedUsd >= 0 && reportedUsd < MAX_PLAUSIBLE_USD;
  const usd = isPlausible ? data.currency_prices?.USD : undefined;
  return {
    name: cleanName(display_name) || symbol,
    addressContract: data.token_address,
    logo: { url: data.logo || undefined },
    symbol,
    decimals,
    isNative: type === 'native',
    chain_id: classification?.chain_id ?? null,
    balance: {
      amount: balance_wei,
      symbol,
      amountFormated: getBalanceTokenFormatted(balance_wei, decimals),
    },
    price: usd === undefined ? UNKNOWN_VALUE : { amount: getPriceTokenFormatted(usd), currency: 'USD' },
    totalValue: usd === undefined ? UNKNOWN_VALUE : { amount: new Exact(usd).toFixed(2), currency: 'USD' },
    updatedAt: last_sync_datetime,
    possibleSpam: possible_spam,
  };
}

/** Sorts tokens by amount, the largest first. Possible spam comes last. */
const compareTokens = (first: WalletToken, second: WalletToken) =>
  Number(first.possibleSpam) - Number(second.possibleSpam) ||
  new Exact(second.balance.amount).comparedTo(first.balance.amount);

interface Balances {
  tokens: WalletToken[];
  /** Number of tokens on all pages. Infinite if the back end doesn't tell. */
  total: number;
}

/** Validates a response with balances, which is either an array or an object with the array in `items`. */
export const balancesAdapter: Shape<Balances> = (value) => {
  const balancePage = record({ items: list(balance) }, { total: count });
  const page = balancePage(Array.isArray(value) ? { items: value } : value);
  if (!page) return undefined;
  return {
    tokens: page.items.map(toToken).sort(compareTokens),
    total: page.total ?? Number.POSITIVE_INFINITY,
  };
};

const fetchBalances = async (url: string, signal: AbortSignal) =>
  (await apiOrvane.get(url, { signal, shape: balancesAdapter })).data;

const BALANCES = 'balances';
/** The first part of the query keys of the wallet's transactions. */
export const HISTORY = 'history';

/** Reloads the balances on all open screens. The old ones stay visible until the response arrives. */
export const refreshBalances = (cache: QueryClient) => cache.invalidateQueries({ queryKey: [BALANCES] });

/**
 * Like `refreshBalances`, but skips queries that pause after failed requests. For repeated checks whether
 * coins have arrived.
 */
const checkForArrivals = (cache: QueryClient) =>
  cache.invalidateQueries({ queryKey: [BALANCES], predicate: (query) => !isBackingOff(query) });

/** Returns a function that checks whether coins have arrived. */
export function useCheckForArrivals() {
  const cache = useQueryClient();
  return () => checkForArrivals(cache);
}

const OLD_BALANCES_MS = 10 * 60_000;

/**
 * Reloads the balances on open screens if they are older than 10 minutes, since after a long absence the
 * customer could take them for current ones. Long lists are reloaded too, although each page costs a request.
 */
export const refreshOldBalances = (cache: QueryClient) =>
  cache.refetchQueries(
    { queryKey: [BALANCES], type: 'active', predicate: (query) => query.isStaleByTime(OLD_BALANCES_MS) },
    { cancelRefetch: false },
  );

function useRefreshBalances() {
  const cache = useQueryClient();
  return () => refreshBalances(cache);
}

/**
 * When to check whether coins have arrived, counted from the payment. On the same network they take a few
 * blocks, from the exchange about a minute.
 */
const ARRIVAL_CHECKS_MS = [10_000, 25_000, 60_000, 100_000];

/**
 * Returns a function to call after a payment. It reloads the history and the balances at once, and the
 * balances again when the coins should have arrived.
 */
export function useRefreshAfterPayment() {
  const cache = useQueryClient();
  return () => {
    // Lists that aren't shown keep only their first page, so that coming back to one doesn't reload all its
    // pages.
    keepFirstPage(cache, { queryKey: [BALANCES], type: 'inactive' });
    refetchChanged(cache, { queryKey: [BALANCES] });
    // A long history isn't reloaded when the customer returns to it, and would lack the payment. So it keeps
    // only its first page.
    keepFirstPage(cache, { queryKey: [HISTORY] });
    refetchChanged(cache, { queryKey: [HISTORY] });
    for (const delay of ARRIVAL_CHECKS_MS) setTimeout(() => checkForArrivals(cache), delay);
  };
}

/** Loads the balance of the network's own coin. */
export function useGetNativeBalances() {
  const { address } = useGetAccount();
  const { id } = useUser().selectedChain;
  const mayRefetch = useMayRefetch();
  const { data, error, isLoading, isFetching, refetch } = useQuery({
    queryKey: [BALANCES, 'native', id, address],
    queryFn: ({ signal }) => {
      const url = getOrvaneBackendBaseUrl(`/api/balances/native-currencies/${address}`);
      return fetchBalances(buildUrlWithParams(url, { chain_id: id }), signal);
    },
    enabled: (query) => address !== undefined && mayRefetch(query),
  });
  return {
    nativeBalances: data?.tokens,
    /** The coin's balance in smallest units, "0" if the response doesn't list the coin. */
    coins: data && (data.tokens[0]?.balance.amount ?? '0'),
    error,
    isLoading,
    isValidating: isFetching,
    mutate: refetch,
  };
}

/**
 * Removes duplicates. If a token arrives between two requests, the last token of one page is also the first
 * of the next, and its value would count twice. Tokens without a contract can't be compared, so all of them
 * stay.
 */
function removeDuplicates(tokens: readonly WalletToken[]): WalletToken[] {
  const tokensByContract = new Map(
    tokens.map((token) => [token.addressContract?.toLowerCase() || token, token]),
  );
  return [...tokensByContract.values()];
}

/** Loads the balances of all tokens except the native coin, page by page. */
function useGetErc20Balances(limit: number = LIMIT.TOKENS_LIST) {
  const { address } = useGetAccount();
  const { id } = useUser().selectedChain;
  const mayRefetch = useMayRefetch();
  const query = useInfiniteQuery({
    queryKey: [BALANCES, 'erc20', id, address, limit],
    queryFn: ({ pageParam, signal }) => {
      const url = getOrvaneBackendBaseUrl(`/api/balances/erc20/${address}`);
      return fetchBalances(buildUrlWithParams(url, { chain_id: id, limit, offset: pageParam }), signal);
    },
    initialPageParam: 0,
    getNextPageParam: ({ tokens, total }, pages) => {
      const offset = pages.length * limit;
      return tokens.length > 0 && offset < total ? offset : undefined;
    },
    enabled: (query) => address !== undefined && mayRefetch(query),
  });
  const { data, error, isLoading, isFetching, hasNextPage, refetch } = query;
  return {
    erc20Balances: data && removeDuplicates(data.pages.flatMap(({ tokens }) => tokens)),
    error,
    isLoading,
    isValidating: isFetching,
    hasMore: hasNextPage,
    nextPage: useNextPage(query),
    mutate: refetch,
  };
}

/** Whether a token can be sent or swapped. That needs its contract, unless it is the network's own coin. */
export const isTransferable = ({
  isNative,
  addressContract,
}: Pick<WalletToken, 'isNative' | 'addressContract'>) => isNative || Boolean(addressContract);

/** Compares the contracts, since no two tokens of a network share one. */
const isSameToken = (first: WalletToken, second: WalletToken) =>
  first.chain_id === second.chain_id &&
  (first.isNative ? second.isNative : isSameAddress(first.addressContract, second.addressContract));

const withZeroBalance = (token: WalletToken): WalletToken => ({
  ...token,
  balance: { ...token.balance, amount: '0', amountFormated: '0' },
  totalValue: { ...token.totalValue, amount: '0.00' },
});

/**
 * Returns a token that was passed to a screen, with its latest balance. Until all pages are loaded, a token
 * that isn't among them is returned unchanged; after that its balance is 0.
 */
export function useUpdatedToken(passedToken: WalletToken): WalletToken {
  const { id } = useUser().selectedChain;
  const { allTokens, hasMore } = useGetAllBalances();
  const updatedToken = allTokens?.find((token) => isSameToken(token, passedToken));
  if (updatedToken) return updatedToken;
  const isFullyLoaded = allTokens !== undefined && !hasMore;
  // The list has only tokens of the selected network, and can't be searched for a token without a contract.
  const isSearchable = passedToken.chain_id === id && isTransferable(passedToken);
  return isFullyLoaded && isSearchable ? withZeroBalance(passedToken) : passedToken;
}

const hasBalance = ({ balance }: WalletToken) => balance.amount !== '0';

/** Loads all balances on the selected network, with the native coin first. Leaves out balances of 0. */
export function useGetAllBalances(limit?: number) {
  const native = useGetNativeBalances();
  const erc20 = useGetErc20Balances(limit);
  const { nativeBalances, coins } = native;
  const { erc20Balances } = erc20;
  return {
    /** Undefined until both lists are loaded: one alone would look like everything that the customer has. */
    allTokens: nativeBalances && erc20Balances && [...nativeBalances, ...erc20Balances].filter(hasBalance),
    nativeBalances,
    coins,
    isLoading: native.isLoading || erc20.isLoading,
    isValidating: native.isValidating || erc20.isValidating,
    error: native.error ?? erc20.error,
    hasMore: erc20.hasMore,
    nextPage: erc20.nextPage,
    /** Reloads the balances on all open screens. */
    refresh: useRefreshBalances(),
  };
}
