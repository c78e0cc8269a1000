import { useNavigation, usePreventRemove } from '@react-navigation/native';

/**
 * While `isActive` is true, going back calls `onBack` and keeps the screen open. This applies to the phone's
 * back button and gesture, and to the browser's back button. All other actions that close the screen still
 * close it.
 */
export function useBackOverride(isActive: boolean, onBack?: () => unknown): void {
  const navigation = useNavigation();
  usePreventRemove(isActive, ({ data: { action } }) => {
    // The native stack reports the back gesture as a POP with a `source`.
    const isBackGesture = action.type === 'POP' && action.source;
    if (action.type === 'GO_BACK' || isBackGesture) onBack?.();
    else navigation.dispatch(action);
  });
}
