type Retry = () => unknown;

/** Combines several retries into one function. Returns undefined if there is nothing to retry. */
export function combineRetries(...retries: (Retry | undefined | false)[]): Retry | undefined {
  const availableRetries = retries.filter((retry) => typeof retry === 'function');
  if (availableRetries.length === 0) return undefined;
  return () => {
    for (const retry of availableRetries) retry();
  };
}
