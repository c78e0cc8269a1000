import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard, type KeyboardEvent, Platform, useWindowDimensions } from 'react-native';

/** Android tells only once, when its keyboard begins to move. */
const [SHOWS, HIDES] =
  Platform.OS === 'android'
    ? (['keyboardDidShow', 'keyboardDidHide'] as const)
    : (['keyboardWillShow', 'keyboardWillHide'] as const);

/** How much of the window's lower end the on-screen keyboard covers. `onMove` hears of it before it changes. */
export function useKeyboardCover(onMove?: (event: KeyboardEvent) => void): number {
  const { height } = useWindowDimensions();
  const [top, setTop] = useState(() => Keyboard.metrics()?.screenY);
  const follow = useEffectEvent((event: KeyboardEvent, next?: number) => {
    onMove?.(event);
    setTop(next);
  });
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener(SHOWS, (event) => follow(event, event.endCoordinates.screenY)),
      Keyboard.addListener(HIDES, (event) => follow(event)),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);
  // iPhones that fade instead of moving say 0 for a keyboard that isn't there.
  return top ? Math.max(0, height - top) : 0;
}
