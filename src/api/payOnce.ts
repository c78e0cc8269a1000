import { currentUserEpoch } from './userEpoch';

/** The user whose money is on its way. */
let paying: number | undefined;

/**
 * Moves money, one movement at a time: a second call does nothing, and resolves with nothing, until the outcome of the
 * first is known. Flags in the store don't do for this: a screen that is left resets them.
 */
export async function payOnce<Outcome>(pay: () => Promise<Outcome>): Promise<Outcome | undefined> {
  const payer = currentUserEpoch();
  if (paying === payer) return undefined;
  paying = payer;
  try {
    return await pay();
  } finally {
    if (paying === payer) paying = undefined;
  }
}
