let epoch = 0;

/**
 * Changes when the user's data leaves the device. A request remembers it at its start, and its answer is dropped when
 * another user, or nobody, is there by then.
 */
export const currentUserEpoch = (): number => epoch;

/**
 * Belongs right before the reset of the user's slices, once the session is closed: a request that starts while the
 * logout is still under way asks in the old user's name. Those under way end without an action.
 */
export function startNewUserEpoch(): void {
  epoch += 1;
}
