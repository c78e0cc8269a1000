type Read = () => Promise<unknown>;

/** An order may be filled in hundreds of parts, and the market soon refuses whoever asks after each. */
const PAUSE = 1_000;

/**
 * For news that come in bursts, as when many orders end at once: reads at the first, and once more for all that have come
 * meanwhile. Make one for each thing that is read.
 */
export function createReader(): (read: Read) => Promise<void> {
  let isReading = false;
  let next: Read | undefined;
  return async (read) => {
    next = read;
    if (isReading) return;
    isReading = true;
    while (next) {
      const now: Read = next;
      next = undefined;
      await now().catch(() => undefined);
      await new Promise((resolve) => setTimeout(resolve, PAUSE));
    }
    isReading = false;
  };
}
