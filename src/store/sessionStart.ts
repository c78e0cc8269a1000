import type { Middleware, UnknownAction } from '@reduxjs/toolkit';

/** Dispatched after every login and unlock. No slice handles it. */
export const APP_INITIALIZED = 'APP_INITIALIZED';

type SessionLoad = () => unknown;

let sessionLoads: readonly SessionLoad[] = [];

/** The requests live above the store, so start-up hands them in, in the order in which they are to leave. */
export function setSessionLoads(loads: readonly SessionLoad[]): void {
  sessionLoads = loads;
}

/** Starts the loads of the common server data without waiting for any, then passes the action on. */
export const appInitializedMiddleware: Middleware =
  ({ dispatch }) =>
  (next) =>
  (action) => {
    if ((action as UnknownAction).type === APP_INITIALIZED) {
      for (const load of sessionLoads) dispatch(load() as UnknownAction);
    }
    return next(action);
  };
