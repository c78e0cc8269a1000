import type { watchNetwork as Contract } from './connection';

export const watchNetwork: typeof Contract = (tell) => {
  addEventListener('online', () => tell(true));
  addEventListener('offline', () => tell(false));
};
