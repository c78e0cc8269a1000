/**
 * Does nothing: in browsers the keyboard doesn't take the first press, and the field gets the focus back
 * after the dialog.
 */
export const leaveField = (): void => undefined;
