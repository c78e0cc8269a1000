import type { ComponentRef, RefObject } from 'react';
import type { View } from 'react-native';

/** Does nothing: phones rarely have a keyboard besides the keypad on the screen. */
export function useTypedKeys(
  _keypad: RefObject<ComponentRef<typeof View> | null>,
  _onPress: (key: string) => void,
): void {}
