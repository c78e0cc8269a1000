import {
  type NavigationAction,
  useFocusEffect,
  useNavigation,
  usePreventRemove,
} from '@react-navigation/native';
import { onBackKey } from '@/platform/backKey';

/** The back key runs this, or does nothing, while the screen has the focus. */
export function useSwallowedBack(onBack?: () => void, isEnabled = true): void {
  useFocusEffect(() => (isEnabled ? onBackKey(() => onBack?.()) : undefined));
}

/** A swipe says where it began. */
export const isSwipe = (action: NavigationAction): boolean =>
  action.type === 'POP' && action.source !== undefined;

/** iPhones have no back key: there this runs when somebody swipes the screen away, which stays. */
export function useSwallowedSwipe(onSwipe: () => void, isEnabled = true): void {
  const navigation = useNavigation();
  usePreventRemove(isEnabled, ({ data: { action } }) => {
    if (isSwipe(action)) onSwipe();
    else navigation.dispatch(action);
  });
}
