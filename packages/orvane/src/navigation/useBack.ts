import { useNavigation, usePreventRemove } from '@react-navigation/native';

/**
 * What the way back does while `isTaken`, in place of leaving the screen: the phone's button or gesture, the browser's
 * arrow. Whatever else ends the screen goes on.
 */
export function useBack(isTaken: boolean, onBack?: () => unknown): void {
  const navigation = useNavigation();
  usePreventRemove(isTaken, ({ data: { action } }) => {
    if (action.type === 'GO_BACK' || (action.type === 'POP' && action.source)) onBack?.();
    else navigation.dispatch(action);
  });
}
