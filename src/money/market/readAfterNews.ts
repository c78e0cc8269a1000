type Read = () => Promise<unknown>;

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
    }
    isReading = false;
  };
}
