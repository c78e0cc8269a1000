let epoch = 0;

/**
 * Changes when the user's data leaves the device. A request remembers it at its start, and its answer is dropped when
 * another user, or nobody, is there by then.
 */
export const currentUserEpoch = (): number => epoch;

/** Belongs to the full logout: the requests under way end without an action, so their slices must be reset. */
export function startNewUserEpoch(): void {
  epoch += 1;
}
