/**
 * Returns a function that calls `open` at its first use and shares the result with all later calls. After a
 * failure the next call tries again.
 */
export function openOnce<Opened>(open: () => Promise<Opened>): () => Promise<Opened> {
  let opening: Promise<Opened> | undefined;
  return () => {
    opening ??= open().catch((failure) => {
      opening = undefined;
      throw failure;
    });
    return opening;
  };
}
