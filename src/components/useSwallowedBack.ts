import { useFocusEffect } from '@react-navigation/native';
import { BackHandler } from 'react-native';

/** The hardware back key runs this, or does nothing, while the screen has the focus. */
export function useSwallowedBack(onBack?: () => void, isEnabled = true): void {
  useFocusEffect(() => {
    if (!isEnabled) return undefined;
    const listener = BackHandler.addEventListener('hardwareBackPress', () => {
      onBack?.();
      return true;
    });
    return () => listener.remove();
  });
}
