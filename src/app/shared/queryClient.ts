import { type Query, QueryClient, type QueryKey } from '@tanstack/react-query';
import {
  createQueryCache,
  hasFewPages,
  isBackingOff,
  keepFirstPage,
  refetchChanged,
  refetchStale,
} from '@zelto/norvela';
import { isPaying } from '@/api/pendingPayments';
import { reportFault } from '@/api/reportFault';
import { UnusableResponse } from '@/api/request/answer';
import type { Transaction } from '@/store/slices/transactions';

const ONE_DAY_MS = 86_400_000;

/** How long data about money and prices is used before a refresh loads it again. */
export const DEFAULT_STALE_TIME = 30_000;

/** The `meta` of a query for balances or transactions, which each payment of the customer changes. */
export const CHANGES_WITH_PAYMENTS = { follows: 'money' };
/**
 * The `meta` of a query for data that the exchange changes by itself, such as prices. The query is repeated
 * after news, such as a push message, and when its data is outdated.
 */
export const CHANGES_ANYTIME = { follows: 'news' };
/** Added to the `meta` of a query for transactions, whose status changes again when a payment has been settled. */
export const CHANGES_WHEN_SETTLED = { changesWhenSettled: true };

type WithMeta = Pick<Query, 'meta'>;
const followsMoney = ({ meta }: WithMeta) => meta?.follows === 'money';
const followsNews = ({ meta }: WithMeta) => meta?.follows !== undefined;

/**
 * Whether a refresh may repeat the query: its data changes with payments or at any time, or its last request
 * has failed.
 */
const isRefreshable = (query: Query) => {
  const canHaveNewData = followsNews(query) || query.state.status === 'error';
  return canHaveNewData && !isBackingOff(query);
};

/**
 * Reports a response that lacks the data, and a mistake of ours, such as a `TypeError`. Plain errors aren't
 * reported, because queries also throw them after a lost connection.
 */
function reportQueryFault(failure: unknown, { queryHash, queryKey: [name] }: Query): void {
  if (!(failure instanceof Error)) return;
  const isUnusable = failure instanceof UnusableResponse;
  // React Query's own error about missing data begins with the whole key, which may name somebody.
  const isNameless = isUnusable ? !failure.request : failure.message.startsWith(queryHash);
  if (isNameless) reportFault(new UnusableResponse(String(name)));
  else if (isUnusable || failure.name !== 'Error') reportFault(failure);
}

export const appQueryClient = new QueryClient({
  queryCache: createQueryCache(reportQueryFault),
  defaultOptions: {
    queries: {
      retry: false,
      refetchOnWindowFocus: false,
      staleTime: (query) => (followsNews(query) ? DEFAULT_STALE_TIME : ONE_DAY_MS),
      refetchOnMount: (query) => !isBackingOff(query as Query),
      // Offline, a query fails at once and is repeated when the connection returns. By default it would wait,
      // and its screen would keep loading.
      networkMode: 'always',
      // While a payment awaits its response, the data that the customer has agreed to must not change.
      refetchOnReconnect: (query) => !isPaying() && hasFewPages(query as Query),
    },
    // Offline, a mutation fails at once. By default it would be sent later by itself.
    mutations: { networkMode: 'always' },
  },
});

/** Repeats a query after the customer has changed the data that it loads. */
export const refetchQuery = (queryKey: QueryKey): Promise<void> =>
  refetchChanged(appQueryClient, { queryKey });

/**
 * Repeats all queries about money after a payment of the customer. Long lists keep only their first page,
 * where the payment appears, because each page costs a request.
 */
export function refetchMoneyQueries(): Promise<void> {
  keepFirstPage(appQueryClient, { predicate: followsMoney });
  return refetchChanged(appQueryClient, { predicate: followsMoney });
}

/** Marks all queries about money as stale after a balance has changed. The next refresh repeats them. */
export const invalidateMoneyQueries = (): Promise<void> =>
  appQueryClient.invalidateQueries({ predicate: followsMoney, refetchType: 'none' });

/**
 * Repeats the queries whose data is on the screen and outdated, for example when another screen opens or the
 * customer returns. `refresh` does the same for the data in the store. Long lists aren't reloaded.
 */
export const refreshQueries = (): Promise<void> => refetchStale(appQueryClient, { predicate: isRefreshable });

/**
 * Called by `refreshAll` after news, such as a push message. Repeats the queries whose data may have changed,
 * except for long lists.
 */
export const refreshAllQueries = (): Promise<void> =>
  appQueryClient.invalidateQueries({ predicate: (query) => followsNews(query) && hasFewPages(query) });

/** Repeats the queries for transactions while a payment is being settled. Long lists aren't reloaded. */
export const refetchTransactions = (): Promise<void> =>
  appQueryClient.invalidateQueries({
    predicate: (query) => query.meta?.changesWhenSettled === true && hasFewPages(query),
  });

const MOVEMENT = 'transaction';
export const getMovementQueryKey = (id: string | number) => [MOVEMENT, String(id)];

/** Repeats only the queries for a single transaction, such as the one on the result of a payment. */
export const refetchMovements = (): Promise<void> =>
  appQueryClient.invalidateQueries({ queryKey: [MOVEMENT] });

/**
 * Caches the transaction from a payment's response, so that its result is shown at once, even if loading
 * fails.
 */
export function cacheTransaction(movement: Transaction): void {
  if (movement.status) appQueryClient.setQueryData(getMovementQueryKey(movement.id), movement);
}
