/**
 * Makes the browser ask before the page is closed or reloaded, until the returned function is called. Phones
 * have no reload, so this does nothing there.
 */
export const enableLeavePrompt = (): (() => void) => () => undefined;

/** From now on the page closes without a question, whatever is still under way. */
export const disableLeavePrompt = (): void => undefined;
