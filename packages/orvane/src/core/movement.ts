import { useSyncExternalStore } from 'react';
import { host } from '../host';
import type { Execution } from './outcome';

/** Movements of which the customer will still hear how they have ended. */
const doubts = new Set<Promise<unknown>>();
const listeners = new Set<() => void>();
const tellListeners = () => listeners.forEach((tell) => void tell());

export const isInDoubt = (): boolean => doubts.size > 0;

export const useIsInDoubt = (): boolean =>
  useSyncExternalStore((tell) => {
    listeners.add(tell);
    return () => listeners.delete(tell);
  }, isInDoubt);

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
 * Coins leave the wallet one movement at a time, whichever screen asks, and also after a restart. Nothing when an earlier
 * one may still be on its way: the customer has been told, and nothing was sent. Nothing either when the customer has left
 * the device meanwhile: whoever is there by now isn't told of it.
 */
export async function moveAlone<Answer>(
  send: () => Promise<Execution<Answer>>,
): Promise<Execution<Answer> | undefined> {
  const end = await host.noteMovement();
  if (!end) return undefined;
  let hasLeft = false;
  host.whenCustomerLeaves(() => {
    hasLeft = true;
  });
  const outcome = await send();
  const told = end(outcome.ended !== 'unknown');
  if (told) noteDoubt(told);
  return hasLeft ? undefined : outcome;
}
