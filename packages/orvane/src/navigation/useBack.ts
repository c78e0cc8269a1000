import { useNavigation, usePreventRemove } from '@react-navigation/native';

/**
 * While `isTaken`, going back calls `onBack` instead of leaving the screen, be it by the phone's button or
 * gesture or by the browser's back button. Everything else that closes the screen still does.
 */
export function useBack(isTaken: boolean, onBack?: () => unknown): void {
  const navigation = useNavigation();
  usePreventRemove(isTaken, ({ data: { action } }) => {
    if (action.type === 'GO_BACK' || (action.type === 'POP' && action.source)) onBack?.();
    else navigation.dispatch(action);
  });
}
