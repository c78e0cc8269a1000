import { useSyncExternalStore } from 'react';
import { host } from '../host';
import type { Execution } from './outcome';
import { getWalletToken } from './walletToken';

/** Movements of which the customer will still hear how they have ended. */
const doubts = new Set<Promise<unknown>>();
const listeners = new Set<() => void>();
const tellListeners = () => listeners.forEach((tell) => void tell());

export const isInDoubt = (): boolean => doubts.size > 0;

const subscribe = (tell: () => void) => {
  listeners.add(tell);
  return () => listeners.delete(tell);
};

export const useIsInDoubt = (): boolean => useSyncExternalStore(subscribe, isInDoubt);

/** How many payments wait for their answer, those from the exchange included. */
let awaited = 0;

/** A payment waits for its answer. The answered function ends that. */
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
 * For `enabled`: while a payment's answer is awaited, nothing that is known is read again. Its screen would be judged by what the
 * payment has just changed.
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
 * Coins leave the wallet one movement at a time, whichever screen asks, and also after a restart. Nothing when there is no wallet
 * token, or an earlier one may still be on its way: the customer has been told, and nothing was sent. Nothing either when the
 * customer has left the device meanwhile: whoever is there by now isn't told of it.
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
  // Whoever is there by now has pressed nothing.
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
