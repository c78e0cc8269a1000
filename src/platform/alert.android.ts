import { ToastAndroid } from 'react-native';
import type { NativeAlert } from './alert.types';

/** A short message in the centre of the screen; it has room for neither subtitle nor buttons. */
export function showNativeAlert({ message }: NativeAlert): void {
  ToastAndroid.showWithGravity(message, ToastAndroid.LONG, ToastAndroid.CENTER);
}

export const alertsBlock: boolean = false;
