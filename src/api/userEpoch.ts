import { Aborted } from './request/answer';

let epoch = 0;

/**
 * Returns a number for cache keys. It changes when a user logs out and their data is removed from the device,
 * but not when only the session expires.
 */
export const getUserEpoch = (): number => epoch;

/** Returns a function that tells whether the user has logged out since this call. */
export function createLogoutCheck(): () => boolean {
  const initialEpoch = epoch;
  return () => epoch !== initialEpoch;
}

/**
 * Returns a function that throws if the user has logged out since this call. `beginRequest` calls it after each
 * response, so that the next user sees nothing that was requested for the previous one.
 */
export function createLogoutGuard(): () => void {
  const hasLoggedOut = createLogoutCheck();
  return () => {
    if (hasLoggedOut()) throw new Aborted();
  };
}

const logoutListeners = new Set<() => unknown>();

/**
 * Calls `listener` once, when the user logs out. Use it to stop what runs for the user outside the screens,
 * such as a connection.
 */
export function onLogout(listener: () => unknown): void {
  logoutListeners.add(listener);
}

/**
 * Returns a function that runs a load only once while several callers want the data. After a logout, the next
 * caller starts a new load.
 */
export function createDedupedLoad<Data>(): (fetchData: () => Promise<Data>) => Promise<Data> {
  let runningLoad: { userEpoch: number; promise: Promise<Data> } | undefined;
  return (fetchData) => {
    if (runningLoad?.userEpoch === epoch) return runningLoad.promise;
    const load = { userEpoch: epoch, promise: fetchData() };
    runningLoad = load;
    return load.promise.finally(() => {
      if (runningLoad === load) runningLoad = undefined;
    });
  };
}

/**
 * Marks the logout of a user. Call this right before the user's slices are reset, and after the session is
 * closed: requests that start during the logout still belong to the old user. Running requests end without
 * dispatching an action.
 */
export function emitLogout(): void {
  epoch += 1;
  const listeners = [...logoutListeners];
  logoutListeners.clear();
  for (const listener of listeners) listener();
}
