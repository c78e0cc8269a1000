type Pair = (uri: string) => Promise<unknown>;

let pair: Pair | undefined;

/** The connection to sites says how a scanned link is taken. Returns the function that ends it. */
export function takePairings(how: Pair): () => void {
  pair = how;
  return () => {
    if (pair === how) pair = undefined;
  };
}

/** Begins the connection to a site by its link. Resolves once the site has answered, or its failure is told. */
export const pairWith = async (uri: string): Promise<void> => {
  await pair?.(uri);
};
