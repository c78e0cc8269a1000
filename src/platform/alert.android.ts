import { Alert, ToastAndroid } from 'react-native';
import type { HideAlert, NativeAlert } from './alert.types';

/**
 * Shows a toast, or a dialog if there is a subtitle, such as a warning that money may have moved. A toast has
 * no room for a subtitle or buttons, and disappears by itself.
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

export const isBlockingAlert = (subtitle: string): boolean => subtitle !== '';
