type Load = () => Promise<unknown>;

/**
 * Between two requests. An order may be filled in hundreds of parts, and the market would refuse a request
 * after each part.
 */
const MIN_INTERVAL_MS = 1_000;

/**
 * Creates a function that throttles loads after events that come in bursts, as when many orders end at once:
 * data is loaded at the first event, and once more for all events that have followed meanwhile. Create one
 * such function for each kind of data.
 */
export function createThrottledLoader(): (load: Load) => Promise<void> {
  let isLoading = false;
  let pendingLoad: Load | undefined;
  return async (load) => {
    pendingLoad = load;
    if (isLoading) return;
    isLoading = true;
    while (pendingLoad) {
      const currentLoad: Load = pendingLoad;
      pendingLoad = undefined;
      // A failed load must not end the loop, or nothing would ever be loaded again.
      await currentLoad().catch(() => undefined);
      await new Promise((resolve) => setTimeout(resolve, MIN_INTERVAL_MS));
    }
    isLoading = false;
  };
}
