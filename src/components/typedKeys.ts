import type { ComponentRef, RefObject } from 'react';
import type { View } from 'react-native';

/** Phones have no keyboard of their own beside the keypad on the screen. */
export function useTypedKeys(
  _keypad: RefObject<ComponentRef<typeof View> | null>,
  _press: (key: string) => void,
): void {}
