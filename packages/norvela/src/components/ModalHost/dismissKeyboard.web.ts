/**
 * Does nothing: in browsers the first press reaches the dialog even while the keyboard is open, and the field
 * gets the focus back after the dialog.
 */
export const dismissKeyboard = (): void => undefined;
