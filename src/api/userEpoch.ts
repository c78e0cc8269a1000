import { Aborted } from './request/answer';

let epoch = 0;

/** For keys: a number of whoever is there. It changes when the user's data leaves the device. */
export const currentUserEpoch = (): number => epoch;

/** The answered function tells whether the user has left since: somebody else, or nobody, is there by then. */
export function noteUser(): () => boolean {
  const noted = epoch;
  return () => epoch !== noted;
}

/**
 * For every way to the back ends: what was asked in the name of a user who has gone is nobody's, whoever had asked. The
 * answered function throws then, so that the next user finds none of it.
 */
export function guardAnswer(): () => void {
  const hasLeft = noteUser();
  return () => {
    if (hasLeft()) throw new Aborted();
  };
}

const farewells = new Set<() => unknown>();

/** For what runs beside the screens in the user's name: `end` is called once, when they leave the device. */
export function whenUserLeaves(end: () => unknown): void {
  farewells.add(end);
}

/**
 * A load that several places ask for at once goes out once. Whoever comes after its user has left has one of their own.
 */
export function createSharedLoad<Answer>(): (ask: () => Promise<Answer>) => Promise<Answer> {
  let running: { asker: number; ended: Promise<Answer> } | undefined;
  return (ask) => {
    if (running?.asker === epoch) return running.ended;
    const load = { asker: epoch, ended: ask() };
    running = load;
    return load.ended.finally(() => {
      if (running === load) running = undefined;
    });
  };
}

/**
 * Belongs right before the reset of the user's slices, once the session is closed: a request that starts while the
 * logout is still under way asks in the old user's name. Those under way end without an action.
 */
export function startNewUserEpoch(): void {
  epoch += 1;
  const ends = [...farewells];
  farewells.clear();
  for (const end of ends) end();
}
