import type { Middleware, UnknownAction } from '@reduxjs/toolkit';

/** Dispatched after every login and unlock, and after a refused token was renewed. No slice handles it. */
export const APP_INITIALIZED = 'APP_INITIALIZED';

/** Creates the action or thunk that sends a request. */
type SessionLoad = () => unknown;

let sessionLoads: readonly SessionLoad[] = [];

/**
 * Sets the requests that start a session, in the order in which they are sent. They are passed in at
 * start-up, because the store can't import the layers that contain them.
 */
export function setSessionLoads(loads: readonly SessionLoad[]): void {
  sessionLoads = loads;
}

/**
 * On `APP_INITIALIZED`, starts loading the server data that many screens need, then passes the action on
 * without waiting for the data.
 */
export const appInitializedMiddleware: Middleware =
  ({ dispatch }) =>
  (next) =>
  (action) => {
    if ((action as UnknownAction).type === APP_INITIALIZED) {
      for (const createLoad of sessionLoads) dispatch(createLoad() as UnknownAction);
    }
    return next(action);
  };
