/** Does nothing on phones, where the screen reader begins to read a new screen by itself. */
export const announceNewScreens = (): (() => void) | undefined => undefined;
