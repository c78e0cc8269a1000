const last = new Map<string, Promise<unknown>>();

/**
 * Runs functions with the same `name` one at a time. Each starts when the one before has settled, even if it
 * was rejected.
 */
export function runExclusively<Result>(name: string, work: () => Promise<Result>): Promise<Result> {
  const run = (last.get(name) ?? Promise.resolve()).then(work, work);
  last.set(name, run);
  return run;
}
