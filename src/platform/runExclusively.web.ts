import type { runExclusively as Contract } from './runExclusively';

/**
 * Runs one function at a time across all tabs of the browser. Browsers have locks only at secure addresses,
 * and refuse them if all cookies are blocked: `work` then runs without a lock. Tabs with blocked cookies
 * share no storage anyway.
 */
export const runExclusively: typeof Contract = async <Result>(name: string, work: () => Promise<Result>) => {
  let begun: Promise<Result> | undefined;
  const begin = () => {
    begun ??= work();
    return begun;
  };
  if ('locks' in navigator) await navigator.locks.request(name, begin).catch(() => undefined);
  return begin();
};
