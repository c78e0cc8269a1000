import { useNavigation, usePreventRemove } from '@react-navigation/native';

/**
 * While `isTaken` is true, going back calls `onBack` and keeps the screen open. This applies to the phone's
 * back button and gesture, and to the browser's back button. All other actions that close the screen still
 * close it.
 */
export function useBackOverride(isTaken: boolean, onBack?: () => unknown): void {
  const navigation = useNavigation();
  usePreventRemove(isTaken, ({ data: { action } }) => {
    if (action.type === 'GO_BACK' || (action.type === 'POP' && action.source)) onBack?.();
    else navigation.dispatch(action);
  });
}
