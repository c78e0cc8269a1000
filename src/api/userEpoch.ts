import { Aborted } from './request/answer';

let epoch = 0;

/**
 * Changes when the user's data leaves the device. A request remembers it at its start, and its answer is dropped when
 * another user, or nobody, is there by then.
 */
export const currentUserEpoch = (): number => epoch;

/**
 * For every way to the back ends: what was asked in the name of a user who has gone is nobody's, whoever had asked. The
 * answered function throws then, so that the next user finds none of it.
 */
export function guardAnswer(): () => void {
  const asker = epoch;
  return () => {
    if (asker !== epoch) throw new Aborted();
  };
}

/**
 * Belongs right before the reset of the user's slices, once the session is closed: a request that starts while the
 * logout is still under way asks in the old user's name. Those under way end without an action.
 */
export function startNewUserEpoch(): void {
  epoch += 1;
}
