type PairingHandler = (uri: string) => Promise<unknown>;

let pairingHandler: PairingHandler | undefined;

/**
 * Sets the function that connects the wallet to a site by a scanned link. Returns a function that removes it
 * again.
 */
export function setPairingHandler(handler: PairingHandler): () => void {
  pairingHandler = handler;
  return () => {
    if (pairingHandler === handler) pairingHandler = undefined;
  };
}

/** Connects the wallet to a site by its link. Resolves once the site has responded, or a failure is shown. */
export const pairWithSite = async (uri: string): Promise<void> => {
  await pairingHandler?.(uri);
};
