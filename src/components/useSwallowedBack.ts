import { useFocusEffect } from '@react-navigation/native';
import { onBackKey } from '@/platform/backKey';

/** The back key runs this, or does nothing, while the screen has the focus. */
export function useSwallowedBack(onBack?: () => void, isEnabled = true): void {
  useFocusEffect(() => (isEnabled ? onBackKey(() => onBack?.()) : undefined));
}
