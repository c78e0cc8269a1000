/** Where applications aren't left by a reload nobody need be asked. The answered function ends the moment. */
export const askBeforeLeaving = (): (() => void) => () => undefined;

/** From now on nobody is asked, whatever is under way. */
export const stopAsking = (): void => undefined;
