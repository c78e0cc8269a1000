import { type NavigationAction, useNavigation, usePreventRemove } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useSetInnerStepCount } from '@/app/shared/innerSteps';
import { useCloseScreen } from '@/app/shared/navigation';
import { isSwipe, useBackKeyOverride } from './useBackKeyOverride';

interface InnerSteps {
  /** Number of steps that the customer has gone forward on the screen. 0 at the first step. */
  steps: number;
  back: () => void;
  /** Whether a request is pending. The customer can't go back until its outcome is known. */
  isBusy?: boolean;
}

/**
 * Whether the action comes from the back button, the back key or a swipe, which go back only one step. Any
 * other action removes the whole screen.
 */
const isBackAction = (action: NavigationAction) => action.type === 'GO_BACK' || isSwipe(action);

/**
 * For a screen with several steps in one route. The back button, the back key, a swipe and the browser's back
 * button return to the previous step, and leave the route only from the first step. `leave` closes the route
 * at once.
 */
export function useInnerSteps({ steps: stepCount, back: goBack, isBusy = false }: InnerSteps): {
  leave: () => void;
} {
  const navigation = useNavigation();
  // A ref, because `leave` closes the screen before the next render.
  const isLeaving = useRef(false);
  const closeScreen = useCloseScreen();
  const setStepCount = useSetInnerStepCount();

  const isBackIntercepted = stepCount > 0 || isBusy;
  const handleBack = () => {
    if (!isBusy) goBack();
  };

  useBackKeyOverride(handleBack, isBackIntercepted);
  usePreventRemove(isBackIntercepted, ({ data: { action } }) => {
    if (isBackAction(action) && !isLeaving.current) handleBack();
    else navigation.dispatch(action);
  });
  useEffect(() => setStepCount(stepCount), [setStepCount, stepCount]);

  return {
    leave: () => {
      isLeaving.current = true;
      closeScreen();
    },
  };
}
