import { host } from '../host';
import type { Execution } from './outcome';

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
  end(outcome.ended !== 'unknown');
  return hasLeft ? undefined : outcome;
}
