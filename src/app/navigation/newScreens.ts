/** A phone's screen reader begins by itself with the first words of a new screen. */
export const tellNewScreens = (): (() => void) | undefined => undefined;
