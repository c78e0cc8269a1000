const last = new Map<string, Promise<unknown>>();

/**
 * Runs functions with the same `name` one at a time. Each starts when the one before has settled, even if it
 * was rejected.
 */
export function exclusively<Result>(name: string, work: () => Promise<Result>): Promise<Result> {
  const done = (last.get(name) ?? Promise.resolve()).then(work, work);
  last.set(name, done);
  return done;
}
