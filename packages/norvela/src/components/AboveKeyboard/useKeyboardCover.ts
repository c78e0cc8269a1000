import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { Keyboard, type KeyboardEvent, Platform, useWindowDimensions } from 'react-native';

/** Android has only the `keyboardDid…` events, and sends them when the keyboard begins to move. */
const [SHOW_EVENT, HIDE_EVENT] =
  Platform.OS === 'android'
    ? (['keyboardDidShow', 'keyboardDidHide'] as const)
    : (['keyboardWillShow', 'keyboardWillHide'] as const);

function subscribe(onMove: (event: KeyboardEvent) => void): () => void {
  const subscriptions = [Keyboard.addListener(SHOW_EVENT, onMove), Keyboard.addListener(HIDE_EVENT, onMove)];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}

/**
 * The `y` coordinate at which the keyboard's upper edge comes to rest, undefined without a keyboard.
 * `Keyboard.metrics()` can't be used: while an iPhone's keyboard closes, it still returns the old position,
 * and a screen that opens at that moment would never learn that the keyboard is gone.
 */
let latestKeyboardTop: number | undefined;
Keyboard.addListener(SHOW_EVENT, ({ endCoordinates }) => {
  latestKeyboardTop = endCoordinates.screenY;
});
Keyboard.addListener(HIDE_EVENT, () => {
  latestKeyboardTop = undefined;
});
const getLatestKeyboardTop = () => latestKeyboardTop;

/**
 * Returns the height that the on-screen keyboard covers at the lower end of the window, in points. `onMove`
 * is called before this height changes.
 */
export function useKeyboardCover(onMove?: (event: KeyboardEvent) => void): number {
  const { height } = useWindowDimensions();
  const keyboardTop = useSyncExternalStore(subscribe, getLatestKeyboardTop);

  const handleKeyboardEvent = useEffectEvent((event: KeyboardEvent) => {
    // iOS sends the event again when another field gets the focus, although the keyboard doesn't move.
    if (latestKeyboardTop !== keyboardTop) onMove?.(event);
  });
  useEffect(() => subscribe((event) => handleKeyboardEvent(event)), []);

  // If "Prefer Cross-Fade Transitions" is on, an iPhone reports 0 for a hidden keyboard.
  return keyboardTop ? Math.max(0, height - keyboardTop) : 0;
}
