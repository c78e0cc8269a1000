import { useQuery, useQueryClient } from '@tanstack/react-query';
import { askEvery } from '@zelto/norvela';
import { useGetAccount } from '../core/account';
import {
  getPendingTransactionsUrl,
  getSwapAllowance,
  getSwapTokens,
  postSwapClassic,
  postSwapOrder,
  postSwapQuote,
} from '../core/addresses';
import { Exact } from '../core/amounts';
import { apiOrvane } from '../core/clients';
import { isSameAddress } from '../core/isSameAddress';
import { moveAlone, useStillness } from '../core/movement';
import { attempt, detailOf } from '../core/outcome';
import { amount, list, record } from '../core/shapes';
import { useUser } from '../core/user';
import { accountTransaction } from '../history/historyModel';
import { unfinishedStatus } from '../ui/transactionStatus';
import {
  describeQuote,
  getWrappedAddress,
  NATIVE_ADDRESS,
  type QuoteAnswer,
  type SwapListToken,
  swapListToken,
} from './swapModel';

const FOR_EVER = Number.POSITIVE_INFINITY;
/** In milliseconds: how long a price is valid. */
export const QUOTE_MS = 30_000;

/** Loads the tokens that can be received in a swap on the selected network. */
export function useGetTokensToSwap() {
  const { id, baseUrlAccounts } = useUser().selectedChain;
  const { data, isLoading, isError, refetch } = useQuery({
    queryKey: ['swap tokens', id],
    queryFn: async ({ signal }) => {
      const shape = record({ tokens: list(swapListToken) });
      return (await apiOrvane.get(getSwapTokens(baseUrlAccounts), { signal, shape })).data.tokens;
    },
    staleTime: FOR_EVER,
  });
  return { tokens: data, isLoading, hasFailed: isError && !data, retry: () => refetch() };
}

const ALLOWANCE = 'swap allowance';
/** In milliseconds: how often a missing allowance is loaded again, since an approval may be pending. */
const MISSING_MS = 5000;

export const isEnough = (allowance: string | undefined, needed: string): boolean =>
  allowance !== undefined && new Exact(allowance).gte(needed);

interface Need {
  /** In smallest units. The allowance is polled until it is this high. */
  needed: string;
  /** Whether the allowance is polled. It is also loaded each time this becomes true. */
  isWatched: boolean;
}

/** Loads how much of a token the aggregator may take, in smallest units. Native coins need no approval. */
export function useGetSwapAllowance(contract: string | undefined, { needed, isWatched }: Need) {
  const { id, baseUrlAccounts } = useUser().selectedChain;
  const { data, isLoading, isError, refetch } = useQuery({
    queryKey: [ALLOWANCE, id, contract],
    queryFn: async ({ signal }) => {
      const address = `${getSwapAllowance(baseUrlAccounts)}?contractAddress=${encodeURIComponent(contract ?? '')}`;
      return (await apiOrvane.get(address, { signal, shape: record({ allowance: amount }) })).data.allowance;
    },
    enabled: contract !== undefined && contract !== NATIVE_ADDRESS,
    subscribed: isWatched,
    staleTime: 0,
    refetchInterval: (query) => {
      const isThere = query.state.status === 'success' && isEnough(query.state.data, needed);
      return !isThere && askEvery(MISSING_MS)(query);
    },
  });
  // After an error the earlier allowance doesn't count: an approval or a swap may have changed it since, and
  // the customer would pay for another approval.
  return { allowance: isError ? undefined : data, isLoading, hasFailed: isError, retry: () => refetch() };
}

/** Remembers the approval that was sent last for a token, since the network may not report it yet. */
export function useSentPermission(contract: string) {
  const cache = useQueryClient();
  const { id } = useUser().selectedChain;
  const queryKey = [ALLOWANCE, 'sent', id, contract];
  return {
    /** Whether an approval of `needed` was sent in the last `within` milliseconds ("0": a removal). */
    isUnderWay(needed: string, within: number) {
      const units = cache.getQueryData<string>(queryKey);
      const isMeant = needed === '0' ? units === '0' : isEnough(units, needed);
      return isMeant && Date.now() - (cache.getQueryState(queryKey)?.dataUpdatedAt ?? 0) < within;
    },
    note: (units: string) => cache.setQueryData(queryKey, units),
  };
}

/**
 * Whether a transaction of the account to the token's contract is still pending. The customer then can't pay
 * for another approval, which would have to wait for it anyway. Polls until none is pending, and while
 * `isWatched`.
 */
export function usePendingPermission(contract: string | undefined, isWatched: boolean) {
  const cache = useQueryClient();
  const { address } = useGetAccount();
  const { id, baseUrlAccounts } = useUser().selectedChain;
  const { data, isError, refetch } = useQuery({
    queryKey: [ALLOWANCE, 'pending', id, contract, address],
    queryFn: async ({ signal }) => {
      const options = { signal, shape: list(accountTransaction) };
      const { data: pending } = await apiOrvane.get(getPendingTransactionsUrl(baseUrlAccounts), options);
      const ofToken = pending.filter(
        ({ from, to }) => isSameAddress(from, address) && isSameAddress(to, contract),
      );
      // The service may keep listing a transaction that has failed.
      if (ofToken.some(({ status }) => unfinishedStatus(status)?.state === 'pending')) return true;
      // A transaction that is no longer pending may have changed the allowance.
      await cache.refetchQueries({ queryKey: [ALLOWANCE, id, contract] }, { throwOnError: true });
      return false;
    },
    enabled: contract !== undefined && address !== undefined,
    staleTime: 0,
    refetchInterval: (query) => (isWatched || query.state.data !== false) && askEvery(MISSING_MS)(query),
  });
  return { isPending: data, hasFailed: isError && data === undefined, retry: () => refetch() };
}

/** Returns a function that discards the cached allowances. A swap uses them up. */
export function useForgetAllowances() {
  const cache = useQueryClient();
  return () => cache.resetQueries({ queryKey: [ALLOWANCE] });
}

export interface SwapQuestion {
  /** The token's contract, or `NATIVE_ADDRESS`. */
  from: string;
  fromSymbol: string;
  to: SwapListToken;
  /** In smallest units. */
  amount: string;
}

/** Loads the price of a swap. The query key contains the question, so no price appears for another swap. */
export function useSwapQuote(question: SwapQuestion | undefined) {
  const { id, baseUrlAccounts } = useUser().selectedChain;
  const mayRead = useStillness();
  const { data, isFetching, error, dataUpdatedAt, refetch } = useQuery({
    queryKey: ['swap quote', id, question?.from, question?.to.address, question?.amount],
    queryFn: async ({ signal }) => {
      const { from, fromSymbol, to, amount } = question as SwapQuestion;
      const body = {
        fromTokenAddress: from === NATIVE_ADDRESS ? getWrappedAddress(id) : from,
        toTokenAddress: to.address.toLowerCase(),
        amount,
      };
      const answer = await apiOrvane.post<QuoteAnswer>(postSwapQuote(baseUrlAccounts), body, { signal });
      return describeQuote(answer.data, fromSymbol, to);
    },
    enabled: (query) => question !== undefined && mayRead(query),
    staleTime: QUOTE_MS,
    gcTime: 0,
    retry: false,
    refetchInterval: ({ state }) => (state.status === 'error' ? false : QUOTE_MS),
  });
  return {
    quote: question && !isFetching && !error ? data : undefined,
    isLoading: question !== undefined && isFetching,
    refusal: !isFetching && error ? { detail: detailOf(error) } : undefined,
    isExpired: () => Date.now() - dataUpdatedAt > QUOTE_MS,
    ask: () => refetch(),
  };
}

interface Order {
  fromTokenAddress: string;
  toTokenAddress: string;
  amount: string;
}

/** Places a swap, without retries and only if no other transaction is pending. */
export function usePostSwapOrder() {
  const { baseUrlAccounts } = useUser().selectedChain;
  return (order: Order & { usePermit: boolean }) =>
    moveAlone((orvaneSecret) =>
      attempt(() =>
        apiOrvane.post<{ createdOrder?: { orderHash: string } }>(postSwapOrder(baseUrlAccounts), {
          ...order,
          orvaneSecret,
        }),
      ),
    );
}

const SLIPPAGE = 0.5;

/** Converts the native coin into its wrapped token, without retries and only if nothing else is pending. */
export function usePostSwapClassic() {
  const { baseUrlAccounts } = useUser().selectedChain;
  return (order: Order) =>
    moveAlone((orvaneSecret) =>
      attempt(() =>
        apiOrvane.post<{ toAmount?: string }>(postSwapClassic(baseUrlAccounts), {
          ...order,
          orvaneSecret,
          slippage: SLIPPAGE,
        }),
      ),
    );
}
