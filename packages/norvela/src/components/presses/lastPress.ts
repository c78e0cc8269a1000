import type { ViewProps } from 'react-native';
import { spaceKey } from './spaceKey';

let pressedAt = Number.NEGATIVE_INFINITY;

const notePress = (): void => {
  pressedAt = Date.now();
};

/** Milliseconds since the customer has last pressed anything. */
export const sincePress = (): number => Date.now() - pressedAt;

/**
 * Forgets the last press. For presses that show nothing new under the finger, such as on a tab: its screen
 * opens elsewhere.
 */
export const forgetPress = (): void => {
  pressedAt = Number.NEGATIVE_INFINITY;
};

const isPressKey = (key: string) => key === 'Enter' || key === ' ';

/** Properties of the application's root view, which notices every press before anything else reacts to it. */
export const pressWatch: ViewProps = {
  ...spaceKey,
  onTouchStartCapture: notePress,
  // For a mouse.
  onPointerDown: notePress,
  onKeyDownCapture: (event) => {
    const { key, repeat, target } = event.nativeEvent as unknown as KeyboardEvent;
    if (!isPressKey(key)) return;
    // A key that is held down counts as one press. In a text area it keeps typing.
    if (repeat && !(target as Element).closest('textarea')) event.preventDefault();
    else notePress();
  },
};
