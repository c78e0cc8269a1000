/** Opens something at its first use, for all who need it. After a failure the next one tries again. */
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
