import { type Query, QueryClient, type QueryKey } from '@tanstack/react-query';
import { createQueryCache, isResting, isShort, keepFirstPage, refreshAged, renew } from '@zelto/norvela';
import { isPaying } from '@/api/underWay';
import type { Transaction } from '@/store/slices/transactions';

const ONE_DAY_MS = 86_400_000;

/** How long data about the customer's money counts as current. */
export const FRESH_FOR_MS = 30_000;

/** The `meta` of a query for balances or transactions, which each payment of the customer changes. */
export const FOLLOWS_MONEY = { follows: 'money' };
/**
 * The `meta` of a query for what the exchange changes by itself, such as prices. It is read again after news,
 * such as a push message, and when it is no longer current.
 */
export const FOLLOWS_NEWS = { follows: 'news' };

type WithMeta = Pick<Query, 'meta'>;
const followsMoney = ({ meta }: WithMeta) => meta?.follows === 'money';
const followsNews = ({ meta }: WithMeta) => meta?.follows !== undefined;

/** Whether a refresh includes the query. After a failed load every query is included. */
const isReadByItself = (query: Query) =>
  (followsNews(query) || query.state.status === 'error') && !isResting(query);

export const appQueryClient = new QueryClient({
  queryCache: createQueryCache(),
  defaultOptions: {
    queries: {
      retry: false,
      refetchOnWindowFocus: false,
      staleTime: (query) => (followsNews(query) ? FRESH_FOR_MS : ONE_DAY_MS),
      refetchOnMount: (query) => !isResting(query as Query),
      // Offline, a query fails at once and is repeated when the connection returns. By default it would wait,
      // and its screen would keep loading.
      networkMode: 'always',
      // While a payment awaits its response, the data that the customer has agreed to must not change.
      refetchOnReconnect: (query) => !isPaying() && isShort(query as Query),
    },
    // Offline, a mutation fails at once. By default it would be sent later by itself.
    mutations: { networkMode: 'always' },
  },
});

/** Reads a query again after the customer has changed what it lists. */
export const readChanged = (queryKey: QueryKey): Promise<void> => renew(appQueryClient, { queryKey });

/**
 * Reads all queries about money again after the customer has moved some. Long lists keep only their first
 * page, where the payment appears, because each page costs a request.
 */
export function readMovedMoney(): Promise<void> {
  keepFirstPage(appQueryClient, { predicate: followsMoney });
  return renew(appQueryClient, { predicate: followsMoney });
}

/** Marks all queries about money as outdated after a balance has changed. The next refresh reads them. */
export const outdateMoney = (): Promise<void> =>
  appQueryClient.invalidateQueries({ predicate: followsMoney, refetchType: 'none' });

/**
 * Reads outdated queries again that are on the screen, as `refresh` does for readings: when another screen
 * opens or the customer returns, for example. Long lists stay as they are.
 */
export const refreshQueries = (): Promise<void> => refreshAged(appQueryClient, { predicate: isReadByItself });

/** Called by `outdate` after news, such as a push message. Reads all queries again that may be affected. */
export const outdateQueries = (): Promise<void> =>
  appQueryClient.invalidateQueries({ predicate: (query) => followsNews(query) && isShort(query) });

export const movementKey = (id: string | number) => ['transaction', String(id)];

/** Caches the transaction from a payment's response: its result shows at once, even if loading fails. */
export function keepMovement(movement: Transaction): void {
  if (movement.status) appQueryClient.setQueryData(movementKey(movement.id), movement);
}
