import { useRef } from 'react';
import {
  type GestureResponderEvent,
  type LayoutChangeEvent,
  Platform,
  type PressableProps,
} from 'react-native';

const COLUMNS = 3;
/** How long after its touch a press may still be reported. */
const PRESS_DELAY_MS = 100;

interface Finger {
  key: string;
  /** Another finger was down at the same time. */
  isShared: boolean;
  isTyped: boolean;
}

/**
 * Fast typists land a finger before the last one has left. The press system follows one finger at a time, and drops
 * or delays the others' presses: whatever was pressed by more than one finger is typed from here, as it is lifted.
 */
export function useTwoThumbs(keys: readonly string[], type: (key: string) => void) {
  const size = useRef({ width: 1, height: 1 });
  const fingers = useRef(new Map<unknown, Finger>());
  const forgetting = useRef<ReturnType<typeof setTimeout>>(undefined);

  const keyUnder = (index: number, { locationX, locationY }: GestureResponderEvent['nativeEvent']) => {
    if (Platform.OS !== 'android') return keys[index] ?? '';
    // Android reports every finger to the key of the first one; the others lie some keys away from it.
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
    /** The press system's own report. */
    press: (key: string) => {
      const [id, finger] = fingerOn(key) ?? [];
      if (finger?.isTyped) {
        fingers.current.delete(id);
        return;
      }
      if (finger) finger.isTyped = true;
      type(key);
    },
    /** A key that is held is not pressed. */
    hold: (key: string) => {
      const [, finger] = fingerOn(key) ?? [];
      if (finger) finger.isTyped = true;
    },
  };
}
