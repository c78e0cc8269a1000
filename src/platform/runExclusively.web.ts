import type { runExclusively as Contract } from './runExclusively';

/**
 * Runs one function at a time across all tabs of the browser. Browsers have locks only at secure addresses,
 * and refuse them if all cookies are blocked: `task` then runs without a lock. Tabs with blocked cookies
 * share no storage anyway.
 */
export const runExclusively: typeof Contract = async <Result>(name: string, task: () => Promise<Result>) => {
  let promise: Promise<Result> | undefined;
  const runOnce = () => {
    promise ??= task();
    return promise;
  };
  // The lock is held until the task has settled. A failure of the task itself is thrown below.
  if ('locks' in navigator) await navigator.locks.request(name, runOnce).catch(() => undefined);
  return runOnce();
};
