const latestRuns = new Map<string, Promise<unknown>>();

/**
 * Runs functions with the same `name` one at a time. Each starts when the one before has settled, even if it
 * was rejected.
 */
export function runExclusively<Result>(name: string, task: () => Promise<Result>): Promise<Result> {
  const previousRun = latestRuns.get(name) ?? Promise.resolve();
  const run = previousRun.then(task, task);
  latestRuns.set(name, run);
  return run;
}
