const FIRST_PAUSE = 1_000;
const LONGEST_PAUSE = 60_000;

/** For a script that no customer waits for: while the line is down it is tried again, with growing pauses. */
export async function fetchPatiently<Module>(load: () => Promise<Module>): Promise<Module> {
  for (let pause = FIRST_PAUSE; ; pause = Math.min(2 * pause, LONGEST_PAUSE)) {
    try {
      return await load();
    } catch {
      await new Promise((resolve) => setTimeout(resolve, pause));
    }
  }
}
