import { Keyboard } from 'react-native';

/**
 * Closes the on-screen keyboard before a dialog opens. Otherwise the first press on the dialog would only
 * close the keyboard.
 */
export const dismissKeyboard = (): void => Keyboard.dismiss();
