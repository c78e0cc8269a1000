type Read = () => Promise<unknown>;

/**
 * In milliseconds, between two requests. An order may be filled in hundreds of parts, and the market would
 * refuse a request after each part.
 */
const PAUSE = 1_000;

/**
 * Creates a function that loads data after events that come in bursts, as when many orders end at once: at
 * the first event, and once more for all that have followed meanwhile. Create one for each kind of data.
 */
export function createThrottledLoader(): (read: Read) => Promise<void> {
  let isLoading = false;
  let next: Read | undefined;
  return async (read) => {
    next = read;
    if (isLoading) return;
    isLoading = true;
    while (next) {
      const current: Read = next;
      next = undefined;
      await current().catch(() => undefined);
      await new Promise((resolve) => setTimeout(resolve, PAUSE));
    }
    isLoading = false;
  };
}
