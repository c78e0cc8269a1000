const last = new Map<string, Promise<unknown>>();

/** Does the works of one name after each other, each when the one before has ended, well or badly. */
export function exclusively<Result>(name: string, work: () => Promise<Result>): Promise<Result> {
  const done = (last.get(name) ?? Promise.resolve()).then(work, work);
  last.set(name, done);
  return done;
}
