import type * as Contract from './connection';

export const watchNetwork: typeof Contract.watchNetwork = (listener) => {
  addEventListener('online', () => listener(true));
  addEventListener('offline', () => listener(false));
};

export const isOnline: typeof Contract.isOnline = async () => navigator.onLine;
