/** Where applications aren't left by a reload nobody need be asked. The answered function ends the moment. */
export const askBeforeLeaving = (): (() => void) => () => undefined;
