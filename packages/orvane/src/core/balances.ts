import { type QueryClient, useInfiniteQuery, useQuery, useQueryClient } from '@tanstack/react-query';
import { isResting, keepFirstPage, renew, useNextPage } from '@zelto/norvela';
import { cleanName, cleanSymbol } from '../ui/formats';
import { useGetAccount } from './account';
import { buildUrlWithParams, getOrvaneBackendBaseUrl } from './addresses';
import { Exact, getBalanceTokenFormatted, getPriceTokenFormatted } from './amounts';
import { apiOrvane } from './clients';
import { LIMIT } from './constants';
import { isSameAddress } from './isSameAddress';
import { useStillness } from './movement';
import { amount, count, flag, list, places, record, type Shape, type Shaped, text } from './shapes';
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

const NOT_KNOWN = { amount: 'N/A', currency: '' };
/** In dollars. Nobody has so much of a token: its price is a mistake or a trick, and would bury all other amounts. */
const MOST_WORTH = 1e12;

/** A token that the customer holds, or the network's own coin. */
export interface WalletToken {
  name: string;
  /** Absent for a native coin. */
  addressContract?: string;
  /** The address of a picture, which may be missing or broken. */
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
  /** Dollars for the whole holding, not for one token: plain digits, "N/A" when nobody knows. */
  price: { amount: string; currency: string };
  /** The same with two decimals. */
  totalValue: { amount: string; currency: string };
  /** When the back end has read the balance. */
  updatedAt?: string;
  possibleSpam: boolean;
}

function toToken(holding: Shaped<typeof balance>): WalletToken {
  const { display_name, type, classification, last_sync_datetime, data } = holding;
  const { balance_wei, possible_spam = false, decimals = 0 } = data;
  const symbol = cleanSymbol(data.symbol);
  const worth = Number(data.currency_prices?.USD ?? Number.NaN);
  const isPriced = !possible_spam && worth >= 0 && worth < MOST_WORTH;
  const usd = isPriced ? data.currency_prices?.USD : undefined;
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
    price: usd === undefined ? NOT_KNOWN : { amount: getPriceTokenFormatted(usd), currency: 'USD' },
    totalValue: usd === undefined ? NOT_KNOWN : { amount: new Exact(usd).toFixed(2), currency: 'USD' },
    updatedAt: last_sync_datetime,
    possibleSpam: possible_spam,
  };
}

/** What may be spam comes last; else the larger amount first. */
const inOrder = (one: WalletToken, other: WalletToken) =>
  Number(one.possibleSpam) - Number(other.possibleSpam) ||
  new Exact(other.balance.amount).comparedTo(one.balance.amount);

interface Balances {
  tokens: WalletToken[];
  /** How many there are on all pages, where that is told. */
  total: number;
}

/** Some answers are a bare list, others a page with `items`. */
export const balancesAdapter: Shape<Balances> = (given) => {
  const page = record(
    { items: list(balance) },
    { total: count },
  )(Array.isArray(given) ? { items: given } : given);
  return (
    page && { tokens: page.items.map(toToken).sort(inOrder), total: page.total ?? Number.POSITIVE_INFINITY }
  );
};

const fetchBalances = async (address: string, signal: AbortSignal) =>
  (await apiOrvane.get(address, { signal, shape: balancesAdapter })).data;

const BALANCES = 'balances';

/** Everything that shows balances reads them again; what is known stays until the answer. */
export const refreshBalances = (cache: QueryClient) => cache.invalidateQueries({ queryKey: [BALANCES] });

/** The same for whoever waits for an arrival, but for what rests because nobody answers. */
const lookForArrival = (cache: QueryClient) =>
  cache.invalidateQueries({ queryKey: [BALANCES], predicate: (query) => !isResting(query) });

export function useLookForArrival() {
  const cache = useQueryClient();
  return () => lookForArrival(cache);
}

const LONG_AGO = 10 * 60_000;

/** Lists of any length: each page costs a request, but after a long absence nobody may take old balances for today's. */
export const refreshOldBalances = (cache: QueryClient) =>
  cache.refetchQueries(
    { queryKey: [BALANCES], type: 'active', predicate: (query) => query.isStaleByTime(LONG_AGO) },
    { cancelRefetch: false },
  );

function useRefreshBalances() {
  const cache = useQueryClient();
  return () => refreshBalances(cache);
}

/** When to look for an arrival: within a few blocks on the same network, after a minute from the exchange. */
const ARRIVALS_MS = [10_000, 25_000, 60_000, 100_000];

/** After a movement: balances are read now, and again when it should have arrived. */
export function useFollowBalances() {
  const cache = useQueryClient();
  return () => {
    // Long lists aren't read again by whoever comes back to them.
    keepFirstPage(cache, { queryKey: [BALANCES], type: 'inactive' });
    renew(cache, { queryKey: [BALANCES] });
    for (const later of ARRIVALS_MS) setTimeout(() => lookForArrival(cache), later);
  };
}

/** The network's own coin. */
export function useGetNativeBalances() {
  const { address } = useGetAccount();
  const { id } = useUser().selectedChain;
  const mayRead = useStillness();
  const { data, error, isLoading, isFetching, refetch } = useQuery({
    queryKey: [BALANCES, 'native', id, address],
    queryFn: ({ signal }) => {
      const path = getOrvaneBackendBaseUrl(`/api/balances/native-currencies/${address}`);
      return fetchBalances(buildUrlWithParams(path, { chain_id: id }), signal);
    },
    enabled: (query) => address !== undefined && mayRead(query),
  });
  return {
    nativeBalances: data?.tokens,
    /** How much there is of it, in smallest units. One that isn't listed is none. */
    coins: data && (data.tokens[0]?.balance.amount ?? '0'),
    error,
    isLoading,
    isValidating: isFetching,
    mutate: refetch,
  };
}

/** One that has come meanwhile moves the last of a page into the next, where its worth would count once more. */
const eachOnce = (tokens: readonly WalletToken[]): WalletToken[] => [
  ...new Map(tokens.map((token) => [token.addressContract?.toLowerCase() || token, token])).values(),
];

/** All other tokens, page by page. */
function useGetErc20Balances(limit: number = LIMIT.TOKENS_LIST) {
  const { address } = useGetAccount();
  const { id } = useUser().selectedChain;
  const mayRead = useStillness();
  const query = useInfiniteQuery({
    queryKey: [BALANCES, 'erc20', id, address, limit],
    queryFn: ({ pageParam, signal }) => {
      const path = getOrvaneBackendBaseUrl(`/api/balances/erc20/${address}`);
      return fetchBalances(buildUrlWithParams(path, { chain_id: id, limit, offset: pageParam }), signal);
    },
    initialPageParam: 0,
    getNextPageParam: ({ tokens, total }, pages) => {
      const offset = pages.length * limit;
      return tokens.length > 0 && offset < total ? offset : undefined;
    },
    enabled: (query) => address !== undefined && mayRead(query),
  });
  const { data, error, isLoading, isFetching, hasNextPage, refetch } = query;
  return {
    erc20Balances: data && eachOnce(data.pages.flatMap(({ tokens }) => tokens)),
    error,
    isLoading,
    isValidating: isFetching,
    hasMore: hasNextPage,
    nextPage: useNextPage(query),
    mutate: refetch,
  };
}

/** Only the network's own coin needs no contract. Of a token whose contract the back end doesn't tell nothing can be sent. */
export const isMovable = ({ isNative, addressContract }: Pick<WalletToken, 'isNative' | 'addressContract'>) =>
  isNative || Boolean(addressContract);

/** No two tokens of a network have one contract. */
const isSameToken = (one: WalletToken, other: WalletToken) =>
  one.chain_id === other.chain_id &&
  (one.isNative ? other.isNative : isSameAddress(one.addressContract, other.addressContract));

const noneOf = (token: WalletToken): WalletToken => ({
  ...token,
  balance: { ...token.balance, amount: '0', amountFormated: '0' },
  totalValue: { ...token.totalValue, amount: '0.00' },
});

/** A token as it has been read last. One that isn't among those read by now stays as it was given; of one on no page is none left. */
export function useHolding(given: WalletToken): WalletToken {
  const { id } = useUser().selectedChain;
  const { allTokens, hasMore } = useGetAllBalances();
  const held = allTokens?.find((token) => isSameToken(token, given));
  const isRead = allTokens !== undefined && !hasMore && given.chain_id === id && isMovable(given);
  return held ?? (isRead ? noneOf(given) : given);
}

const isHeld = ({ balance }: WalletToken) => balance.amount !== '0';

/** What the customer has on the selected network: its own coin first, nothing of which the balance is 0. */
export function useGetAllBalances(limit?: number) {
  const native = useGetNativeBalances();
  const erc20 = useGetErc20Balances(limit);
  const { nativeBalances, coins } = native;
  const { erc20Balances } = erc20;
  return {
    /** Nothing before both lists are there: one alone would look like everything that the customer has. */
    allTokens: nativeBalances && erc20Balances && [...nativeBalances, ...erc20Balances].filter(isHeld),
    nativeBalances,
    coins,
    isLoading: native.isLoading || erc20.isLoading,
    isValidating: native.isValidating || erc20.isValidating,
    error: native.error ?? erc20.error,
    hasMore: erc20.hasMore,
    nextPage: erc20.nextPage,
    /** Reads the balances of all open screens again. */
    refresh: useRefreshBalances(),
  };
}
