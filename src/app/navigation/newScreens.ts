/**
 * Does nothing on phones, where the screen reader begins to read a new screen by itself. For the steps inside a
 * screen, see `useStepTitle`.
 */
export const announceNewScreens = (): (() => void) | undefined => undefined;
