import { Alert } from 'react-native';
import type { HideAlert, NativeAlert } from './alert.types';

export function showNativeAlert({ message, subtitle, buttons, cancelable }: NativeAlert): HideAlert {
  Alert.alert(message, subtitle, buttons, { cancelable });
  return undefined;
}

/** Dialogs wait for an answer, so one shows at a time. */
export const alertBlocks = (_subtitle: string): boolean => true;
