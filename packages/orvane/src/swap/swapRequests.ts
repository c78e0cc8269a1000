import { useQuery, useQueryClient } from '@tanstack/react-query';
import { pollEvery } from '@zelto/norvela';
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
import { attempt, getErrorDetail } from '../core/outcome';
import { sendPaymentExclusively, useMayRefetch } from '../core/pendingPayments';
import { amount, list, record } from '../core/shapes';
import { useUser } from '../core/user';
import { accountTransaction } from '../history/historyModel';
import { getUnfinishedStatus } from '../ui/transactionStatus';
import {
  describeQuote,
  getWrappedAddress,
  NATIVE_ADDRESS,
  type QuoteResponse,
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
      const response = await apiOrvane.get(getSwapTokens(baseUrlAccounts), { signal, shape });
      return response.data.tokens;
    },
    staleTime: FOR_EVER,
  });
  return { tokens: data, isLoading, isError: isError && !data, retry: () => refetch() };
}

/** Begins the query keys of all allowances. */
const ALLOWANCE_KEY = 'swap allowance';
/** A missing allowance is polled, since an approval may be pending. */
const ALLOWANCE_POLL_MS = 5000;

export const isEnough = (allowance: string | undefined, needed: string): boolean =>
  allowance !== undefined && new Exact(allowance).gte(needed);

interface AllowanceOptions {
  /** In smallest units. The allowance is polled until it is this high. */
  needed: string;
  /** Whether the allowance is polled. It is also loaded each time this becomes true. */
  isPolled: boolean;
}

/** Loads how much of a token the aggregator may take, in smallest units. Native coins need no approval. */
export function useGetSwapAllowance(contract: string | undefined, { needed, isPolled }: AllowanceOptions) {
  const { id, baseUrlAccounts } = useUser().selectedChain;
  const { data, isLoading, isError, refetch } = useQuery({
    queryKey: [ALLOWANCE_KEY, id, contract],
    queryFn: async ({ signal }) => {
      const url = `${getSwapAllowance(baseUrlAccounts)}?contractAddress=${encodeURIComponent(contract ?? '')}`;
      const response = await apiOrvane.get(url, { signal, shape: record({ allowance: amount }) });
      return response.data.allowance;
    },
    enabled: contract !== undefined && contract !== NATIVE_ADDRESS,
    subscribed: isPolled,
    staleTime: 0,
    refetchInterval: (query) => {
      const isSufficient = query.state.status === 'success' && isEnough(query.state.data, needed);
      return !isSufficient && pollEvery(ALLOWANCE_POLL_MS)(query);
    },
  });
  // After an error, an earlier allowance isn't returned. An approval or a swap may have changed it since, and
  // the customer could pay for an approval that isn't needed.
  return { allowance: isError ? undefined : data, isLoading, isError, retry: () => refetch() };
}

/** Remembers the approval that was sent last for a token, since the network may not report it yet. */
export function useSentApproval(contract: string) {
  const cache = useQueryClient();
  const { id } = useUser().selectedChain;
  const queryKey = [ALLOWANCE_KEY, 'sent', id, contract];
  return {
    /**
     * Whether an approval of at least `needed` was sent in the last `within` milliseconds. "0" stands for the
     * removal of an approval.
     */
    wasSentWithin(needed: string, within: number) {
      const units = cache.getQueryData<string>(queryKey);
      const isCovered = needed === '0' ? units === '0' : isEnough(units, needed);
      const getSentAt = () => cache.getQueryState(queryKey)?.dataUpdatedAt ?? 0;
      return isCovered && Date.now() - getSentAt() < within;
    },
    note: (units: string) => cache.setQueryData(queryKey, units),
  };
}

/**
 * Whether a transaction of the account to the token's contract is still pending. If so, the customer can't
 * pay for another approval, which would have to wait for that transaction anyway. Polls while a transaction
 * is pending or `isPolled` is true.
 */
export function usePendingApproval(contract: string | undefined, isPolled: boolean) {
  const cache = useQueryClient();
  const { address } = useGetAccount();
  const { id, baseUrlAccounts } = useUser().selectedChain;
  const { data, isError, refetch } = useQuery({
    queryKey: [ALLOWANCE_KEY, 'pending', id, contract, address],
    queryFn: async ({ signal }) => {
      const options = { signal, shape: list(accountTransaction) };
      const { data: transactions } = await apiOrvane.get(getPendingTransactionsUrl(baseUrlAccounts), options);
      const tokenTransactions = transactions.filter(
        ({ from, to }) => isSameAddress(from, address) && isSameAddress(to, contract),
      );
      // Checks the status too, because the back end may still list a transaction that has failed.
      if (tokenTransactions.some(({ status }) => getUnfinishedStatus(status)?.state === 'pending'))
        return true;
      // A transaction that is no longer pending may have changed the allowance.
      await cache.refetchQueries({ queryKey: [ALLOWANCE_KEY, id, contract] }, { throwOnError: true });
      return false;
    },
    enabled: contract !== undefined && address !== undefined,
    staleTime: 0,
    refetchInterval: (query) =>
      (isPolled || query.state.data !== false) && pollEvery(ALLOWANCE_POLL_MS)(query),
  });
  return { isPending: data, isError: isError && data === undefined, retry: () => refetch() };
}

/** Returns a function that discards the cached allowances. A swap uses them up. */
export function useForgetAllowances() {
  const cache = useQueryClient();
  return () => cache.resetQueries({ queryKey: [ALLOWANCE_KEY] });
}

export interface SwapQuoteRequest {
  /** The token's contract, or `NATIVE_ADDRESS`. */
  from: string;
  fromSymbol: string;
  to: SwapListToken;
  /** In smallest units. */
  amount: string;
}

/**
 * Loads the price of a swap. The query key contains the whole request, so the price of one swap is never
 * shown for another.
 */
export function useSwapQuote(request: SwapQuoteRequest | undefined) {
  const { id, baseUrlAccounts } = useUser().selectedChain;
  const mayRefetch = useMayRefetch();
  const { data, isFetching, error, dataUpdatedAt, refetch } = useQuery({
    queryKey: ['swap quote', id, request?.from, request?.to.address, request?.amount],
    queryFn: async ({ signal }) => {
      const { from, fromSymbol, to, amount } = request as SwapQuoteRequest;
      const body = {
        fromTokenAddress: from === NATIVE_ADDRESS ? getWrappedAddress(id) : from,
        toTokenAddress: to.address.toLowerCase(),
        amount,
      };
      const response = await apiOrvane.post<QuoteResponse>(postSwapQuote(baseUrlAccounts), body, { signal });
      return describeQuote(response.data, fromSymbol, to);
    },
    enabled: (query) => request !== undefined && mayRefetch(query),
    staleTime: QUOTE_MS,
    gcTime: 0,
    retry: false,
    refetchInterval: ({ state }) => (state.status === 'error' ? false : QUOTE_MS),
  });
  return {
    quote: request && !isFetching && !error ? data : undefined,
    isLoading: request !== undefined && isFetching,
    refusal: !isFetching && error ? { detail: getErrorDetail(error) } : undefined,
    isExpired: () => Date.now() - dataUpdatedAt > QUOTE_MS,
    ask: () => refetch(),
  };
}

interface Order {
  fromTokenAddress: string;
  toTokenAddress: string;
  amount: string;
}

/**
 * Returns a function that places a swap. It never retries, and sends nothing while the outcome of another
 * payment from the wallet is unknown.
 */
export function usePostSwapOrder() {
  const { baseUrlAccounts } = useUser().selectedChain;
  return (order: Order & { usePermit: boolean }) =>
    sendPaymentExclusively((orvaneSecret) =>
      attempt(() =>
        apiOrvane.post<{ createdOrder?: { orderHash: string } }>(postSwapOrder(baseUrlAccounts), {
          ...order,
          orvaneSecret,
        }),
      ),
    );
}

const SLIPPAGE = 0.5;

/**
 * Returns a function that converts the native coin into its wrapped token. It never retries, and sends
 * nothing while the outcome of another payment from the wallet is unknown.
 */
export function usePostSwapClassic() {
  const { baseUrlAccounts } = useUser().selectedChain;
  return (order: Order) =>
    sendPaymentExclusively((orvaneSecret) =>
      attempt(() =>
        apiOrvane.post<{ toAmount?: string }>(postSwapClassic(baseUrlAccounts), {
          ...order,
          orvaneSecret,
          slippage: SLIPPAGE,
        }),
      ),
    );
}
