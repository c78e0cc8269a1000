/** Does nothing on phones, where the navigation library handles the back button. */
export const watchBackButton = (): (() => void) | undefined => undefined;
