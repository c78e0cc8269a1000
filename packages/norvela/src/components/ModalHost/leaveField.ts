import { Keyboard } from 'react-native';

/** With the keyboard still there, the first press on a dialog would only close that. */
export const leaveField = (): void => Keyboard.dismiss();
