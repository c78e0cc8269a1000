import { Alert, ToastAndroid } from 'react-native';
import type { HideAlert, NativeAlert } from './alert.types';

/**
 * A short message in the centre of the screen. It has room for neither subtitle nor buttons and goes by itself, so
 * whoever has more to say, such as that money may have moved, gets a dialog.
 */
export function showNativeAlert({
  message,
  subtitle,
  buttons,
  cancelable,
  onDismiss,
}: NativeAlert): HideAlert {
  if (subtitle) Alert.alert(message, subtitle, buttons, { cancelable, onDismiss });
  else ToastAndroid.showWithGravity(message, ToastAndroid.LONG, ToastAndroid.CENTER);
  return undefined;
}

export const alertBlocks = (subtitle: string): boolean => subtitle !== '';
