import type { exclusively as Contract } from './exclusively';

/**
 * For all tabs of the browser together. Browsers have locks at safe addresses only, and refuse them to whoever blocks all cookies:
 * such tabs share nothing.
 */
export const exclusively: typeof Contract = async <Result>(name: string, work: () => Promise<Result>) => {
  let begun: Promise<Result> | undefined;
  const begin = () => {
    begun ??= work();
    return begun;
  };
  if ('locks' in navigator) await navigator.locks.request(name, begin).catch(() => undefined);
  return begin();
};
