import type { ViewProps } from 'react-native';
import { spaceKeyProps } from './spaceKey';

let pressedAt = Number.NEGATIVE_INFINITY;

const recordPress = (): void => {
  pressedAt = Date.now();
};

/** Milliseconds since the customer has last pressed anything. */
export const getTimeSincePress = (): number => Date.now() - pressedAt;

/**
 * Forgets the last press, so that the next one isn't ignored as accidental. For presses that show nothing new
 * under the finger: a press on a tab, for example, changes only the screen above the tab bar.
 */
export const clearLastPress = (): void => {
  pressedAt = Number.NEGATIVE_INFINITY;
};

/** Properties of the application's root view, which notices every press before anything else reacts to it. */
export const pressTrackingProps: ViewProps = {
  ...spaceKeyProps,
  onTouchStartCapture: recordPress,
  // A mouse causes no touch events.
  onPointerDown: recordPress,
  onKeyDownCapture: (event) => {
    // React Native's type of the native event lacks the browser's `target`.
    const { key, repeat, target } = event.nativeEvent as unknown as KeyboardEvent;
    const isPressKey = key === 'Enter' || key === ' ';
    if (!isPressKey) return;
    // While the key is held down, a control is pressed only once. In a text area the key keeps typing.
    if (repeat && !(target as Element).closest('textarea')) event.preventDefault();
    else recordPress();
  },
};
