import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { Keyboard, type KeyboardEvent, Platform, useWindowDimensions } from 'react-native';

/** Android tells only once, when its keyboard begins to move. */
const [SHOWS, HIDES] =
  Platform.OS === 'android'
    ? (['keyboardDidShow', 'keyboardDidHide'] as const)
    : (['keyboardWillShow', 'keyboardWillHide'] as const);

function listen(onMove: (event: KeyboardEvent) => void): () => void {
  const subscriptions = [Keyboard.addListener(SHOWS, onMove), Keyboard.addListener(HIDES, onMove)];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}

/**
 * Where the keyboard's upper edge comes to lie. `Keyboard.metrics()` still has the old place while an iPhone's keyboard
 * leaves, and what opens then would never hear that it is gone.
 */
let top: number | undefined;
Keyboard.addListener(SHOWS, ({ endCoordinates }) => {
  top = endCoordinates.screenY;
});
Keyboard.addListener(HIDES, () => {
  top = undefined;
});
const readTop = () => top;

/** How much of the window's lower end the on-screen keyboard covers. `onMove` hears of it before it changes. */
export function useKeyboardCover(onMove?: (event: KeyboardEvent) => void): number {
  const { height } = useWindowDimensions();
  const upperEdge = useSyncExternalStore(listen, readTop);
  const tell = useEffectEvent((event: KeyboardEvent) => {
    // An iPhone announces the keyboard again for the next field.
    if (top !== upperEdge) onMove?.(event);
  });
  useEffect(() => listen((event) => tell(event)), []);
  // iPhones that fade instead of moving say 0 for a keyboard that isn't there.
  return upperEdge ? Math.max(0, height - upperEdge) : 0;
}
