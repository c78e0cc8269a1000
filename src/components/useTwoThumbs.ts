import { useRef } from 'react';
import type { GestureResponderEvent, LayoutChangeEvent, PressableProps } from 'react-native';
export function useTwoThumbs(_keys: readonly string[], type: (key: string) => void) {
  return { measure: (_: LayoutChangeEvent) => {}, touches: (index: number) => ({}), press: type, hold: () => {} };
}
