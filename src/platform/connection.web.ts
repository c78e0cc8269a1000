import type { watchNetwork as Contract } from './connection';

export const watchNetwork: typeof Contract = (listener) => {
  addEventListener('online', () => listener(true));
  addEventListener('offline', () => listener(false));
};
