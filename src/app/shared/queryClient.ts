import { QueryClient } from '@tanstack/react-query';
import type { Transaction } from '@/store/slices/transactions';

const ONE_DAY_MS = 86_400_000;

export const appQueryClient = new QueryClient({
  defaultOptions: {
    queries: {
      retry: false,
      refetchOnWindowFocus: false,
      staleTime: ONE_DAY_MS,
      // Without a connection a load fails at once, and is tried again with it. It would keep its screen loading.
      networkMode: 'always',
      refetchOnReconnect: true,
    },
    // Nothing is sent later by itself.
    mutations: { networkMode: 'always' },
  },
});

/** The `meta` of a query that shows what the customer has or has done with it: it is read again when money has moved. */
export const FOLLOWS_MONEY = { followsMoney: true };

export const refreshMoneyQueries = () =>
  appQueryClient.invalidateQueries({ predicate: ({ meta }) => meta?.followsMoney === true });

export const movementKey = (id: string | number) => ['transaction', String(id)];

/** What the answer to a payment tells of it: its result shows at once, also when it can't be read a second time. */
export function keepMovement(movement: Transaction): void {
  if (movement.status) appQueryClient.setQueryData(movementKey(movement.id), movement);
}
