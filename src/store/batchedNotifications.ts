import type { StoreEnhancer } from '@reduxjs/toolkit';

/**
 * Notifies the listeners of the store once per turn of the event loop, however many actions were dispatched
 * in it. A burst of responses then causes only one render.
 */
export const batchedNotifications: StoreEnhancer = (createStore) => (reducer, preloadedState) => {
  const store = createStore(reducer, preloadedState);
  const listeners = new Set<() => void>();
  let scheduled = false;

  const notify = () => {
    scheduled = false;
    for (const listener of [...listeners]) listener();
  };
  store.subscribe(() => {
    if (scheduled) return;
    scheduled = true;
    setTimeout(notify, 0);
  });

  return {
    ...store,
    subscribe: (listener) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
};
