import type { exclusively as Contract } from './exclusively';

/** For all tabs of the browser together. Browsers have locks at safe addresses only. */
export const exclusively: typeof Contract = (name, work) =>
  'locks' in navigator ? navigator.locks.request(name, work) : work();
