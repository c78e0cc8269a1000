/**
 * Makes the browser ask before the page is closed or reloaded, until the returned function is called. Phones
 * have no reload, so this does nothing there.
 */
export const enableLeavePrompt = (): (() => void) => () => undefined;
