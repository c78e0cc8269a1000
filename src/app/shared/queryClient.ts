import { type Query, QueryClient, type QueryKey } from '@tanstack/react-query';
import { isShort, keepFirstPage, refreshAged } from '@zelto/norvela';
import type { Transaction } from '@/store/slices/transactions';

const ONE_DAY_MS = 86_400_000;

/** So long an answer about the customer's money counts as today's. */
export const FRESH_FOR_MS = 30_000;

/** The `meta` of a query that shows what the customer has or has done with it: it is read again when money has moved. */
export const FOLLOWS_MONEY = { followsMoney: true };

const followsMoney = ({ meta }: { meta?: Record<string, unknown> }) => meta?.followsMoney === true;

/** What couldn't be read is missing, whatever it tells of. */
const isOld = (query: Query) => followsMoney(query) || query.state.status === 'error';

export const appQueryClient = new QueryClient({
  defaultOptions: {
    queries: {
      retry: false,
      refetchOnWindowFocus: false,
      staleTime: (query) => (followsMoney(query) ? FRESH_FOR_MS : ONE_DAY_MS),
      // Without a connection a load fails at once, and is tried again with it. It would keep its screen loading.
      networkMode: 'always',
      refetchOnReconnect: isShort,
    },
    // Nothing is sent later by itself.
    mutations: { networkMode: 'always' },
  },
});

/**
 * After the customer has changed what a query lists. An answer from before that would lack what is new, or hold what is gone:
 * when there is no other, the list is missing.
 */
export async function readChanged(queryKey: QueryKey): Promise<void> {
  appQueryClient.removeQueries({ queryKey, type: 'inactive' });
  await appQueryClient.invalidateQueries({ queryKey });
  for (const query of appQueryClient.getQueryCache().findAll({ queryKey }))
    if (query.state.status === 'error') query.setState({ data: undefined });
}

/** After money has moved. Long lists begin at their top again, where it shows: each of their pages costs a request. */
export function refreshMoneyQueries(): Promise<void> {
  keepFirstPage(appQueryClient, { predicate: followsMoney });
  return appQueryClient.invalidateQueries({ predicate: followsMoney });
}

/** Behind whoever is looking: a long list stays as far as it was read. */
export const refreshShownMoney = ({ onlyAged = false } = {}): Promise<void> =>
  onlyAged
    ? refreshAged(appQueryClient, { predicate: isOld })
    : appQueryClient.invalidateQueries({ predicate: (query) => followsMoney(query) && isShort(query) });

export const movementKey = (id: string | number) => ['transaction', String(id)];

/** What the answer to a payment tells of it: its result shows at once, also when it can't be read a second time. */
export function keepMovement(movement: Transaction): void {
  if (movement.status) appQueryClient.setQueryData(movementKey(movement.id), movement);
}
