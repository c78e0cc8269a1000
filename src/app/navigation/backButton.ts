/** The navigation of a phone listens to its back key by itself. */
export const followBackButton = (): (() => void) | undefined => undefined;
