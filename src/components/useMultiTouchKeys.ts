import { useRef } from 'react';
import {
  type GestureResponderEvent,
  type LayoutChangeEvent,
  Platform,
  type PressableProps,
} from 'react-native';

const COLUMNS = 3;
/** A press may be reported up to this long after the end of its touch. */
const PRESS_DELAY_MS = 100;

interface Finger {
  key: string;
  /** Another finger was down at the same time. */
  isShared: boolean;
  isTyped: boolean;
}

/**
 * Makes the keypad register every key of fast typists, who put down one finger before they lift the other.
 * React Native's press events follow one finger at a time, and drop or delay the presses of the others. Keys
 * that are touched by several fingers at once are therefore typed here, when each finger is lifted.
 */
export function useMultiTouchKeys(keys: readonly string[], type: (key: string) => void) {
  const size = useRef({ width: 1, height: 1 });
  const fingers = useRef(new Map<unknown, Finger>());
  const forgetting = useRef<ReturnType<typeof setTimeout>>(undefined);

  const keyUnder = (index: number, { locationX, locationY }: GestureResponderEvent['nativeEvent']) => {
    if (Platform.OS !== 'android') return keys[index] ?? '';
    // Android reports all touches to the first finger's key. Other keys are found by their distance from it.
    const column = (index % COLUMNS) + Math.floor(locationX / size.current.width);
    const row = Math.floor(index / COLUMNS) + Math.floor(locationY / size.current.height);
    return (column >= 0 && column < COLUMNS && keys[row * COLUMNS + column]?.trim()) || '';
  };

  const land = (index: number, { nativeEvent }: GestureResponderEvent) => {
    clearTimeout(forgetting.current);
    const isShared = nativeEvent.touches.length > 1;
    if (!isShared) fingers.current.clear();
    for (const finger of fingers.current.values()) finger.isShared = true;
    for (const touch of Array.from(nativeEvent.changedTouches)) {
      fingers.current.set(touch.identifier, { key: keyUnder(index, touch), isShared, isTyped: false });
    }
  };

  const lift = ({ nativeEvent }: GestureResponderEvent) => {
    for (const touch of Array.from(nativeEvent.changedTouches)) {
      const finger = fingers.current.get(touch.identifier);
      if (!finger?.isShared || finger.isTyped) continue;
      finger.isTyped = true;
      if (finger.key) type(finger.key);
    }
    if (nativeEvent.touches.length > 0) return;
    forgetting.current = setTimeout(() => fingers.current.clear(), PRESS_DELAY_MS);
  };

  const fingerOn = (key: string) => [...fingers.current].find(([, finger]) => finger.key === key);

  return {
    measure: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      size.current = { width: layout.width / COLUMNS, height: (layout.height * COLUMNS) / keys.length };
    },
    touches: (index: number): Pick<PressableProps, 'onTouchStart' | 'onTouchEnd'> => ({
      onTouchStart: (event) => land(index, event),
      onTouchEnd: lift,
    }),
    /** Handles the press event of a key, unless its touch has already typed the key. */
    press: (key: string) => {
      const [id, finger] = fingerOn(key) ?? [];
      if (finger?.isTyped) {
        fingers.current.delete(id);
        return;
      }
      if (finger) finger.isTyped = true;
      type(key);
    },
    /** Keeps a key that is held down from being typed when it is released. */
    hold: (key: string) => {
      const [, finger] = fingerOn(key) ?? [];
      if (finger) finger.isTyped = true;
    },
  };
}
