import { useEffect, useState } from 'react';
import { Keyboard, Platform } from 'react-native';

/** Android reports its keyboard only once it stands. */
const [shown, hidden] =
  Platform.OS === 'android'
    ? (['keyboardDidShow', 'keyboardDidHide'] as const)
    : (['keyboardWillShow', 'keyboardWillHide'] as const);

/** How far the on-screen keyboard reaches into a view that ends at `bottom`, in points from the top of the window. */
export function useKeyboardLift(bottom: number) {
  const [keyboardTop, setKeyboardTop] = useState<number>();

  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener(shown, ({ endCoordinates }) => setKeyboardTop(endCoordinates.screenY)),
      Keyboard.addListener(hidden, () => setKeyboardTop(undefined)),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);

  return keyboardTop === undefined ? 0 : Math.max(0, bottom - keyboardTop);
}
