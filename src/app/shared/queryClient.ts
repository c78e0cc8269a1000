import { type Query, QueryCache, QueryClient, type QueryFilters, type QueryKey } from '@tanstack/react-query';
import { createPauses, type Pauses } from '@zelto/core-library';
import { isShort, keepFirstPage, refreshAged } from '@zelto/norvela';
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

/** Of those whose last load has failed. */
const pauses = new WeakMap<Query, Pauses>();
/** What is missing is asked for by whoever comes to it. */
const isResting = (query: Query) => query.state.data !== undefined && Boolean(pauses.get(query)?.isResting());

/** What couldn't be read is missing, whatever it tells of. */
const isOld = (query: Query) => (followsNews(query) || query.state.status === 'error') && !isResting(query);

/** What the customer has changed since it was read. */
const changed = new WeakSet<Query>();

const queryCache = new QueryCache({
  onSuccess(_data, query) {
    pauses.delete(query as Query);
    changed.delete(query as Query);
  },
  onError(_failure, query) {
    const own = pauses.get(query as Query) ?? createPauses();
    pauses.set(query as Query, own);
    own.begin();
    if (changed.has(query as Query)) query.setState({ data: undefined });
  },
});

export const appQueryClient = new QueryClient({
  queryCache,
  defaultOptions: {
    queries: {
      retry: false,
      refetchOnWindowFocus: false,
      staleTime: (query) => (followsNews(query) ? FRESH_FOR_MS : ONE_DAY_MS),
      refetchOnMount: (query) => !isResting(query as Query),
      // Without a connection a load fails at once, and is tried again with it. It would keep its screen loading.
      networkMode: 'always',
      refetchOnReconnect: isShort,
    },
    // Nothing is sent later by itself.
    mutations: { networkMode: 'always' },
  },
});

/** What is known counts until there is a new answer, and is missing when there can be none. */
function renew(which: QueryFilters): Promise<void> {
  for (const query of queryCache.findAll(which)) {
    changed.add(query);
    // What was asked before the change knows nothing of it.
    if (query.state.fetchStatus !== 'idle')
      query.cancel(query.isActive() ? { silent: true } : { revert: true });
  }
  return appQueryClient.invalidateQueries(which);
}

/** After the customer has changed what a query lists. */
export const readChanged = (queryKey: QueryKey): Promise<void> => renew({ queryKey });

/** After the customer has moved money. Long lists begin at their top again, where it shows: each of their pages costs a request. */
export function readMovedMoney(): Promise<void> {
  keepFirstPage(appQueryClient, { predicate: followsMoney });
  return renew({ predicate: followsMoney });
}

/** Behind whoever is looking: a long list stays as far as it was read. */
export const refreshShownMoney = ({ onlyAged = false } = {}): Promise<void> =>
  onlyAged
    ? refreshAged(appQueryClient, { predicate: isOld })
    : appQueryClient.invalidateQueries({ predicate: (query) => followsNews(query) && isShort(query) });

export const movementKey = (id: string | number) => ['transaction', String(id)];

/** What the answer to a payment tells of it: its result shows at once, also when it can't be read a second time. */
export function keepMovement(movement: Transaction): void {
  if (movement.status) appQueryClient.setQueryData(movementKey(movement.id), movement);
}
