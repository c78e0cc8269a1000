/** Does nothing on phones, where the navigation library handles the back button. */
export const followBackButton = (): (() => void) | undefined => undefined;
