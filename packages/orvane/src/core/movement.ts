import { useSyncExternalStore } from 'react';
import { host } from '../host';
import type { Execution } from './outcome';
import { getWalletToken } from './walletToken';

/** Payments with an unknown outcome. Each promise settles once the customer has been told the outcome. */
const doubts = new Set<Promise<unknown>>();
const listeners = new Set<() => void>();
const tellListeners = () => listeners.forEach((tell) => void tell());

export const isInDoubt = (): boolean => doubts.size > 0;

const subscribe = (tell: () => void) => {
  listeners.add(tell);
  return () => listeners.delete(tell);
};

export const useIsInDoubt = (): boolean => useSyncExternalStore(subscribe, isInDoubt);

/** How many payments wait for their response, including those from the exchange account. */
let awaited = 0;

/** Counts a payment that waits for its response, until the returned function is called. */
export function noteAwaited(): () => void {
  awaited += 1;
  tellListeners();
  return () => {
    awaited -= 1;
    tellListeners();
  };
}

export const useIsPaying = (): boolean => useSyncExternalStore(subscribe, () => awaited > 0);

/**
 * Returns a function for a query's `enabled`. While a payment waits for its response, data that is already
 * loaded isn't reloaded. Otherwise the payment's screen would check its input against data that the payment
 * itself has just changed.
 */
export function useStillness(): (query: { state: { data: unknown } }) => boolean {
  const isPaying = useIsPaying();
  return ({ state }) => !isPaying || state.data === undefined;
}

function noteDoubt(told: Promise<unknown>): void {
  doubts.add(told);
  tellListeners();
  const end = () => {
    doubts.delete(told);
    tellListeners();
  };
  told.then(end, end);
}

/**
 * Sends a payment from the wallet. Only one can be under way at a time, whichever screen starts it, and even
 * after a restart of the application. Returns undefined if nothing was sent, because there is no wallet token
 * or an earlier payment may still be under way; the customer has been told then. Also returns undefined if
 * the customer has logged out meanwhile, since the next customer must not see the outcome.
 */
export async function moveAlone<Answer>(
  send: (orvaneSecret: string) => Promise<Execution<Answer>>,
): Promise<Execution<Answer> | undefined> {
  const pressedAt = Date.now();
  const orvaneSecret = await getWalletToken();
  let hasLeft = false;
  host.whenCustomerLeaves(() => {
    hasLeft = true;
  });
  const end = orvaneSecret && (await host.noteMovement(pressedAt));
  if (!end) return undefined;
  // The customer who pressed the button has logged out.
  if (hasLeft) {
    end('refused');
    return undefined;
  }
  const letGo = noteAwaited();
  const outcome = await send(orvaneSecret).finally(letGo);
  const told = end(outcome.ended);
  if (told) noteDoubt(told);
  return hasLeft ? undefined : outcome;
}
