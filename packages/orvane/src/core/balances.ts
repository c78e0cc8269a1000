import { type QueryClient, useInfiniteQuery, useQuery, useQueryClient } from '@tanstack/react-query';
import { useGetAccount } from './account';
import { buildUrlWithParams, getOrvaneBackendBaseUrl } from './addresses';
import { Exact, getBalanceTokenFormatted, getPriceTokenFormatted } from './amounts';
import { apiOrvane } from './clients';
import { LIMIT } from './constants';
import { useNextPage } from './useNextPage';
import { useUser } from './user';

interface BalanceRecord {
  display_name?: string;
  /** "native" for the network's own coin. */
  type: string;
  classification?: { chain_id?: string | number };
  last_sync_datetime?: string;
  /** Contracts say what they like of themselves, or nothing. */
  data: {
    token_address?: string;
    logo?: string | null;
    symbol?: string | null;
    decimals?: number | null;
    balance_wei: string;
    possible_spam?: boolean;
    /** What the whole holding is worth. */
    currency_prices?: { USD?: string | number | null };
  };
}

/** Both endpoints answer with either. */
type BalancesAnswer = BalanceRecord[] | { items: BalanceRecord[]; total?: number };

const NOT_KNOWN = { amount: 'N/A', currency: '' };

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

function toToken({
  display_name,
  type,
  classification,
  last_sync_datetime,
  data,
}: BalanceRecord): WalletToken {
  const { balance_wei, possible_spam = false } = data;
  const symbol = data.symbol ?? '';
  const decimals = data.decimals ?? 0;
  const usd = possible_spam ? null : (data.currency_prices?.USD ?? null);
  return {
    name: display_name || symbol,
    addressContract: data.token_address,
    logo: { url: data.logo || undefined },
    symbol,
    decimals,
    isNative: type === 'native',
    chain_id: classification?.chain_id === undefined ? null : String(classification.chain_id),
    balance: {
      amount: balance_wei,
      symbol,
      amountFormated: getBalanceTokenFormatted(balance_wei, decimals),
    },
    price: usd === null ? NOT_KNOWN : { amount: getPriceTokenFormatted(usd), currency: 'USD' },
    totalValue: usd === null ? NOT_KNOWN : { amount: new Exact(usd).toFixed(2), currency: 'USD' },
    updatedAt: last_sync_datetime,
    possibleSpam: possible_spam,
  };
}

/** What may be spam comes last; else the larger amount first. */
const inOrder = (one: WalletToken, other: WalletToken) =>
  Number(one.possibleSpam) - Number(other.possibleSpam) ||
  new Exact(other.balance.amount).comparedTo(one.balance.amount);

export function balancesAdapter(answer: BalancesAnswer): { tokens: WalletToken[]; total: number } {
  const items = Array.isArray(answer) ? answer : answer?.items;
  if (!Array.isArray(items)) throw new Error('The answer holds no balances.');
  const total = Array.isArray(answer) ? items.length : (answer.total ?? items.length);
  return { tokens: items.map(toToken).sort(inOrder), total };
}

async function fetchBalances(address: string, signal: AbortSignal) {
  return balancesAdapter((await apiOrvane.get<BalancesAnswer>(address, { signal })).data);
}

const BALANCES = 'balances';

/** Everything that shows balances reads them again; what is known stays until the answer. */
export const refreshBalances = (cache: QueryClient) => cache.invalidateQueries({ queryKey: [BALANCES] });

export function useRefreshBalances() {
  const cache = useQueryClient();
  return () => refreshBalances(cache);
}

/** What moves leaves at once and arrives with one of the next blocks, from the exchange after a minute. */
const ARRIVALS_MS = [10_000, 25_000, 60_000, 100_000];

/** After a movement: balances are read now, and again when it should have arrived. */
export function useFollowBalances() {
  const cache = useQueryClient();
  return () => {
    refreshBalances(cache);
    for (const later of ARRIVALS_MS) setTimeout(() => refreshBalances(cache), later);
  };
}

/** The network's own coin. */
export function useGetNativeBalances() {
  const { address } = useGetAccount();
  const { id } = useUser().selectedChain;
  const { data, error, isLoading, isFetching, refetch } = useQuery({
    queryKey: [BALANCES, 'native', id, address],
    queryFn: ({ signal }) => {
      const path = getOrvaneBackendBaseUrl(`/api/balances/native-currencies/${address}`);
      return fetchBalances(buildUrlWithParams(path, { chain_id: id }), signal);
    },
    enabled: address !== undefined,
  });
  return { nativeBalances: data?.tokens, error, isLoading, isValidating: isFetching, mutate: refetch };
}

/** All other tokens, page by page. */
export function useGetErc20Balances(limit: number = LIMIT.TOKENS_LIST) {
  const { address } = useGetAccount();
  const { id } = useUser().selectedChain;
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
    enabled: address !== undefined,
  });
  const { data, error, isLoading, isFetching, hasNextPage, refetch } = query;
  return {
    erc20Balances: data?.pages.flatMap(({ tokens }) => tokens),
    /** How many tokens there are, loaded or not. */
    total: data?.pages[0]?.total ?? 0,
    error,
    isLoading,
    isValidating: isFetching,
    hasMore: hasNextPage,
    nextPage: useNextPage(query),
    mutate: refetch,
  };
}

const isHeld = ({ balance }: WalletToken) => balance.amount !== '0';

/** What the customer has on the selected network: its own coin first, nothing of which the balance is 0. */
export function useGetAllBalances(limit?: number) {
  const native = useGetNativeBalances();
  const erc20 = useGetErc20Balances(limit);
  const known = [...(native.nativeBalances ?? []), ...(erc20.erc20Balances ?? [])];
  return {
    allTokens: known.filter(isHeld),
    nativeBalances: native.nativeBalances,
    erc20Balances: erc20.erc20Balances,
    total: erc20.total,
    isLoading: native.isLoading || erc20.isLoading,
    isValidating: native.isValidating || erc20.isValidating,
    error: native.error ?? erc20.error,
    isEmpty: !known.some(isHeld),
    hasMore: erc20.hasMore,
    nextPage: erc20.nextPage,
    /** Also what other screens show. */
    refresh: useRefreshBalances(),
  };
}
