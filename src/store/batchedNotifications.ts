import type { StoreEnhancer } from '@reduxjs/toolkit';

/**
 * Notifies the listeners of the store once per turn of the event loop, however many actions were dispatched
 * in it. A burst of responses then causes only one render.
 */
export const batchedNotifications: StoreEnhancer = (createStore) => (reducer, preloadedState) => {
  const store = createStore(reducer, preloadedState);
  const listeners = new Set<() => void>();
  let isNotificationScheduled = false;

  const notifyListeners = () => {
    isNotificationScheduled = false;
    // Iterates over a copy, because a listener may subscribe or unsubscribe listeners.
    for (const listener of [...listeners]) listener();
  };
  store.subscribe(() => {
    if (isNotificationScheduled) return;
    isNotificationScheduled = true;
    setTimeout(notifyListeners, 0);
  });

  return {
    ...store,
    subscribe: (listener) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
};
