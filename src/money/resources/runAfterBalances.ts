import { createLogoutCheck } from '@/api/userEpoch';
import { loadIfStale } from './refresh';
import { resources } from './resources';

/** If the balances take longer, `load` doesn't wait for them any more. */
const MAX_WAIT_MS = 10_000;

/**
 * Calls `load` once the balances have been loaded or have failed, unless the customer has logged out by then.
 * For data that can wait, such as news and reminders: on a slow connection, requests that run beside the
 * balances delay them.
 */
export async function runAfterBalances(load: () => unknown): Promise<void> {
  const hasLoggedOut = createLogoutCheck();
  const balancesLoaded = Promise.all([loadIfStale(resources.balances), loadIfStale(resources.totals)]);
  await Promise.race([balancesLoaded, new Promise((resolve) => setTimeout(resolve, MAX_WAIT_MS))]);
  if (!hasLoggedOut()) await load();
}
