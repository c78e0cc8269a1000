import { type Query, QueryClient, type QueryKey } from '@tanstack/react-query';
import { createQueryCache, isResting, isShort, keepFirstPage, refreshAged, renew } from '@zelto/norvela';
import { isPaying } from '@/api/underWay';
import type { Transaction } from '@/store/slices/transactions';

const ONE_DAY_MS = 86_400_000;

/** So long an answer about the customer's money counts as today's. */
export const FRESH_FOR_MS = 30_000;

/** The `meta` of a query that shows what the customer has or has done with it: each of their payments makes it old. */
export const FOLLOWS_MONEY = { follows: 'money' };
/** The same of what the exchange changes by itself, such as prices: it is read again at news, and once it has aged. */
export const FOLLOWS_NEWS = { follows: 'news' };

type WithMeta = Pick<Query, 'meta'>;
const followsMoney = ({ meta }: WithMeta) => meta?.follows === 'money';
const followsNews = ({ meta }: WithMeta) => meta?.follows !== undefined;

/** What couldn't be read is missing, whatever it tells of. */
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
      // Without a connection a load fails at once, and is tried again with it. It would keep its screen loading.
      networkMode: 'always',
      // Until a payment has its answer, what was agreed to stands.
      refetchOnReconnect: (query) => !isPaying() && isShort(query as Query),
    },
    // Nothing is sent later by itself.
    mutations: { networkMode: 'always' },
  },
});

/** After the customer has changed what a query lists. */
export const readChanged = (queryKey: QueryKey): Promise<void> => renew(appQueryClient, { queryKey });

/** After the customer has moved money. Long lists begin at their top again, where it shows: each of their pages costs a request. */
export function readMovedMoney(): Promise<void> {
  keepFirstPage(appQueryClient, { predicate: followsMoney });
  return renew(appQueryClient, { predicate: followsMoney });
}

/** Money has come by itself, as a reading shows: what else tells of it is read again once somebody comes to look. */
export const outdateMoney = (): Promise<void> =>
  appQueryClient.invalidateQueries({ predicate: followsMoney, refetchType: 'none' });

/** Somebody has come to look, as `refresh` has it of readings: what has aged is read again. A long list stays as far as it was read. */
export const refreshQueries = (): Promise<void> => refreshAged(appQueryClient, { predicate: isReadByItself });

/** For `outdate`, which tells of news: whatever they may tell of is read again. */
export const outdateQueries = (): Promise<void> =>
  appQueryClient.invalidateQueries({ predicate: (query) => followsNews(query) && isShort(query) });

export const movementKey = (id: string | number) => ['transaction', String(id)];

/** What the answer to a payment tells of it: its result shows at once, also when it can't be read a second time. */
export function keepMovement(movement: Transaction): void {
  if (movement.status) appQueryClient.setQueryData(movementKey(movement.id), movement);
}
