import {
  type NavigationAction,
  useFocusEffect,
  useNavigation,
  usePreventRemove,
} from '@react-navigation/native';
import { onBackKey } from '@/platform/backKey';

/** While the screen has the focus, the back key only calls `onBack`, or does nothing without it. */
export function useBackKeyOverride(onBack?: () => void, isEnabled = true): void {
  useFocusEffect(() => (isEnabled ? onBackKey(() => onBack?.()) : undefined));
}

/** Whether the action comes from a swipe: only the `POP` of a swipe has a `source`. */
export const isSwipe = (action: NavigationAction): boolean =>
  action.type === 'POP' && action.source !== undefined;

/** For iPhones, which have no back key: a swipe that would close the screen only calls `onSwipe`. */
export function useSwipeBackOverride(onSwipe: () => void, isEnabled = true): void {
  const navigation = useNavigation();
  usePreventRemove(isEnabled, ({ data: { action } }) => {
    if (isSwipe(action)) onSwipe();
    else navigation.dispatch(action);
  });
}
