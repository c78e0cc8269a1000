import { Alert } from 'react-native';
import type { NativeAlert } from './alert.types';

export function showNativeAlert({ message, subtitle, buttons, cancelable }: NativeAlert): void {
  Alert.alert(message, subtitle, buttons, { cancelable });
}

/** Dialogs wait for an answer, so one shows at a time. */
export const alertBlocks = (_subtitle: string): boolean => true;
