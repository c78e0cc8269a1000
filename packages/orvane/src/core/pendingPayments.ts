import { useSyncExternalStore } from 'react';
import { host } from '../host';
import type { Outcome } from './outcome';
import { getWalletAccessToken } from './walletAccessToken';

const listeners = new Set<() => void>();
function notifyListeners(): void {
  for (const listener of listeners) listener();
}

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

/** How many payments wait for their response, including those from the exchange account. */
let pendingCount = 0;

/** Counts a payment as waiting for its response until the returned function is called. */
export function trackPendingPayment(): () => void {
  pendingCount += 1;
  notifyListeners();
  return () => {
    pendingCount -= 1;
    notifyListeners();
  };
}

export const useIsPaying = (): boolean => useSyncExternalStore(subscribe, () => pendingCount > 0);

/**
 * Returns a function for a query's `enabled`. While a payment waits for its response, data that is already
 * loaded isn't reloaded. Otherwise the payment's screen would check its input against data that the payment
 * itself has just changed.
 */
export function useMayRefetch(): (query: { state: { data: unknown } }) => boolean {
  const isPaying = useIsPaying();
  return ({ state }) => !isPaying || state.data === undefined;
}

/**
 * Sends a payment from the wallet. Only one can be under way at a time, whichever screen starts it, and even
 * after a restart of the application. Returns undefined if nothing was sent; the customer has been told why.
 * Also returns undefined if the customer has logged out meanwhile, since the next customer must not see the
 * outcome.
 */
export async function sendPaymentExclusively<Data>(
  send: (orvaneSecret: string) => Promise<Outcome<Data>>,
): Promise<Outcome<Data> | undefined> {
  const pressedAt = Date.now();
  const orvaneSecret = await getWalletAccessToken();
  let hasLoggedOut = false;
  host.onLogout(() => {
    hasLoggedOut = true;
  });
  if (!orvaneSecret) return undefined;
  const recordOutcome = await host.storePendingPayment(pressedAt);
  if (!recordOutcome) return undefined;
  if (hasLoggedOut) {
    // The payment isn't sent, so it is as certain as after a refusal that no coins have moved.
    recordOutcome('refused');
    return undefined;
  }
  const stopTracking = trackPendingPayment();
  const outcome = await send(orvaneSecret).finally(stopTracking);
  recordOutcome(outcome.status);
  return hasLoggedOut ? undefined : outcome;
}
