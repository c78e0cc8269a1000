import { Alert } from 'react-native';
import type { HideAlert, NativeAlert } from './alert.types';

export function showNativeAlert({ message, subtitle, buttons, cancelable }: NativeAlert): HideAlert {
  Alert.alert(message, subtitle, buttons, { cancelable });
  return undefined;
}

/**
 * Whether other alerts have to wait until this one is closed. Always true here, because every alert is a
 * dialog.
 */
export const isBlockingAlert = (_subtitle: string): boolean => true;
