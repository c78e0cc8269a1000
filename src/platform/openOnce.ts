/**
 * Returns a function that calls `open` at its first use and shares the result with all later calls. After a
 * failure the next call tries again.
 */
export function openOnce<Opened>(open: () => Promise<Opened>): () => Promise<Opened> {
  let promise: Promise<Opened> | undefined;
  return () => {
    promise ??= open().catch((error) => {
      promise = undefined;
      throw error;
    });
    return promise;
  };
}
