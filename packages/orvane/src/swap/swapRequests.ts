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
/** For so long a price holds. */
export const QUOTE_MS = 30_000;

/** What can be swapped into on the selected network. */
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
/** Milliseconds between two looks at a permission that is missing: one may be on its way. */
const MISSING_MS = 5000;

export const isEnough = (allowance: string | undefined, needed: string): boolean =>
  allowance !== undefined && new Exact(allowance).gte(needed);

interface Need {
  /** In smallest units. While less than that is allowed it is read again and again. */
  needed: string;
  /** It is also read whenever this becomes true. */
  isWatched: boolean;
}

/** How much of a token the aggregator may take, in its smallest units. The network's own coin needs no permission. */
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
  // A permission or a swap may have changed it since: an old answer would have the customer pay for another permission.
  return { allowance: isError ? undefined : data, isLoading, hasFailed: isError, retry: () => refetch() };
}

/** Notes the permissions that were sent, for as long as the network may not tell of them yet. */
export function useSentPermission(contract: string) {
  const cache = useQueryClient();
  const { id } = useUser().selectedChain;
  const queryKey = [ALLOWANCE, 'sent', id, contract];
  return {
    /** Whether one for so much has been sent within the last milliseconds; for "0", whether the earlier one was removed. */
    isUnderWay(needed: string, within: number) {
      const units = cache.getQueryData<string>(queryKey);
      const isMeant = needed === '0' ? units === '0' : isEnough(units, needed);
      return isMeant && Date.now() - (cache.getQueryState(queryKey)?.dataUpdatedAt ?? 0) < within;
    },
    note: (units: string) => cache.setQueryData(queryKey, units),
  };
}

/**
 * Whether the network still has to carry out something that the account has sent to a token: then nobody pays for another
 * permission, which would come after it anyway. It is followed while that is so, and while `isWatched`.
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
      // The service may go on telling of one that has failed.
      if (ofToken.some(({ status }) => unfinishedStatus(status)?.state === 'pending')) return true;
      // What isn't on its way any more may be there by now.
      await cache.refetchQueries({ queryKey: [ALLOWANCE, id, contract] }, { throwOnError: true });
      return false;
    },
    enabled: contract !== undefined && address !== undefined,
    staleTime: 0,
    refetchInterval: (query) => (isWatched || query.state.data !== false) && askEvery(MISSING_MS)(query),
  });
  return { isPending: data, hasFailed: isError && data === undefined, retry: () => refetch() };
}

/** A swap uses up what was allowed. */
export function useForgetAllowances() {
  const cache = useQueryClient();
  return () => cache.resetQueries({ queryKey: [ALLOWANCE] });
}

export interface SwapQuestion {
  /** The contract, or the marker of the network's own coin. */
  from: string;
  fromSymbol: string;
  to: SwapListToken;
  /** In smallest units. */
  amount: string;
}

/** The price of one swap. It belongs to its question, so no answer can stand under another one. */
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

/** Places a swap, once. Nothing while another movement is on its way. */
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

/** Turns the network's own coin into its token, once. Nothing while another movement is on its way. */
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
