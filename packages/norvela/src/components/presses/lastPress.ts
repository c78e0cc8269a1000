import type { ViewProps } from 'react-native';
import { spaceKey } from './spaceKey';

let pressedAt = Number.NEGATIVE_INFINITY;

const notePress = (): void => {
  pressedAt = Date.now();
};

/** Milliseconds since the customer has last pressed anything. */
export const sincePress = (): number => Date.now() - pressedAt;

/** For a press that brings nothing under the finger: tabs show their screens elsewhere. */
export const forgetPress = (): void => {
  pressedAt = Number.NEGATIVE_INFINITY;
};

const isPressKey = (key: string) => key === 'Enter' || key === ' ';

/** The root view of the application takes these, and so hears of every press before anything follows from it. */
export const pressWatch: ViewProps = {
  ...spaceKey,
  onTouchStartCapture: notePress,
  // A mouse.
  onPointerDown: notePress,
  onKeyDownCapture: (event) => {
    const { key, repeat, target } = event.nativeEvent as unknown as KeyboardEvent;
    if (!isPressKey(key)) return;
    // A key that is held down presses once. In a text it goes on writing.
    if (repeat && !(target as Element).closest('textarea')) event.preventDefault();
    else notePress();
  },
};
