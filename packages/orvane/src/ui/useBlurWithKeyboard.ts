import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { Keyboard } from 'react-native';

/**
 * Takes the focus from a field of the calling screen when the keyboard is hidden. Android's back key hides the
 * keyboard, but leaves the focus in the field.
 */
export function useBlurWithKeyboard(): void {
  useFocusEffect(
    // Only while the screen is in front, because this would also take the focus from the fields of others.
    useCallback(() => {
      const subscription = Keyboard.addListener('keyboardDidHide', () => Keyboard.dismiss());
      return () => subscription.remove();
    }, []),
  );
}
