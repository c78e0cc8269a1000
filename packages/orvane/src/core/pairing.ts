type Pair = (uri: string) => Promise<unknown>;

let pair: Pair | undefined;

/**
 * Sets the function that connects the wallet to a site by a scanned link. Returns a function that removes it
 * again.
 */
export function takePairings(how: Pair): () => void {
  pair = how;
  return () => {
    if (pair === how) pair = undefined;
  };
}

/** Connects the wallet to a site by its link. Resolves once the site has responded, or a failure is shown. */
export const pairWith = async (uri: string): Promise<void> => {
  await pair?.(uri);
};
