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

interface KeyTouch {
  /** Empty if the finger isn't on a key that types a character. */
  key: string;
  /** Whether another finger was down at the same time. */
  isMultiTouch: boolean;
  /** Whether the key has been typed, so that its press event must be ignored. */
  isTyped: boolean;
}

/**
 * Makes the keypad register every key of fast typists, who put down one finger before they lift the other.
 * React Native's press events follow one finger at a time, and drop or delay the presses of the others. Keys
 * that are touched by several fingers at once are therefore typed here, when each finger is lifted.
 */
export function useMultiTouchKeys(keys: readonly string[], onKey: (key: string) => void) {
  const keySize = useRef({ width: 1, height: 1 });
  /** By touch identifier. */
  const keyTouches = useRef(new Map<unknown, KeyTouch>());
  const expiryTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const getKeyAt = (index: number, { locationX, locationY }: GestureResponderEvent['nativeEvent']) => {
    if (Platform.OS !== 'android') return keys[index] ?? '';
    // Android reports all touches to the first finger's key. Other keys are found by their distance from it.
    const column = (index % COLUMNS) + Math.floor(locationX / keySize.current.width);
    const row = Math.floor(index / COLUMNS) + Math.floor(locationY / keySize.current.height);
    const isOnKeypad = column >= 0 && column < COLUMNS;
    // The biometric key is a space, which isn't typed.
    return (isOnKeypad && keys[row * COLUMNS + column]?.trim()) || '';
  };

  const handleTouchStart = (index: number, { nativeEvent }: GestureResponderEvent) => {
    clearTimeout(expiryTimer.current);
    const isMultiTouch = nativeEvent.touches.length > 1;
    if (!isMultiTouch) keyTouches.current.clear();
    for (const earlierTouch of keyTouches.current.values()) earlierTouch.isMultiTouch = true;
    for (const touch of Array.from(nativeEvent.changedTouches)) {
      keyTouches.current.set(touch.identifier, { key: getKeyAt(index, touch), isMultiTouch, isTyped: false });
    }
  };

  const handleTouchEnd = ({ nativeEvent }: GestureResponderEvent) => {
    for (const touch of Array.from(nativeEvent.changedTouches)) {
      const keyTouch = keyTouches.current.get(touch.identifier);
      if (!keyTouch?.isMultiTouch || keyTouch.isTyped) continue;
      keyTouch.isTyped = true;
      if (keyTouch.key) onKey(keyTouch.key);
    }
    if (nativeEvent.touches.length > 0) return;
    expiryTimer.current = setTimeout(() => keyTouches.current.clear(), PRESS_DELAY_MS);
  };

  const findTouch = (key: string) => [...keyTouches.current].find(([, keyTouch]) => keyTouch.key === key);

  return {
    handleLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
      keySize.current = { width: layout.width / COLUMNS, height: (layout.height * COLUMNS) / keys.length };
    },
    getTouchHandlers: (index: number): Pick<PressableProps, 'onTouchStart' | 'onTouchEnd'> => ({
      onTouchStart: (event) => handleTouchStart(index, event),
      onTouchEnd: handleTouchEnd,
    }),
    /** Handles the press event of a key, unless its touch has already typed the key. */
    handlePress: (key: string) => {
      const [id, keyTouch] = findTouch(key) ?? [];
      if (keyTouch?.isTyped) {
        keyTouches.current.delete(id);
        return;
      }
      if (keyTouch) keyTouch.isTyped = true;
      onKey(key);
    },
    /** Keeps a key that is held down from being typed when it is released. */
    handleLongPress: (key: string) => {
      const [, keyTouch] = findTouch(key) ?? [];
      if (keyTouch) keyTouch.isTyped = true;
    },
  };
}
