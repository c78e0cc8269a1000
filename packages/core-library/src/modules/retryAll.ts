type Retry = () => unknown;

/** One press for all that is missing; nothing where nothing is. */
export function retryAll(...retries: (Retry | undefined | false)[]): Retry | undefined {
  const missing = retries.filter((retry) => typeof retry === 'function');
  if (missing.length === 0) return undefined;
  return () => {
    for (const retry of missing) retry();
  };
}
