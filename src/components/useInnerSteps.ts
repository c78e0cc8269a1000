import { type NavigationAction, useNavigation, usePreventRemove } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useStepCounter } from '@/app/shared/innerSteps';
import { useLeave } from '@/app/shared/navigation';
import { isSwipe, useSwallowedBack } from './useSwallowedBack';

interface InnerSteps {
  /** How many steps forward the screen stands. */
  steps: number;
  /** One step back. */
  back: () => void;
  /** Something is being sent: nobody goes back before its end is known. */
  isBusy?: boolean;
}

/** The chevron, the back key and a swipe. Whatever else removes the screen means it. */
const goesBack = (action: NavigationAction) => action.type === 'GO_BACK' || isSwipe(action);

/**
 * For a screen with several steps in one route: every way back leads to the step before, the browser's button included,
 * and from the first step out of the route. `leave` goes out at once.
 */
export function useInnerSteps({ steps, back, isBusy = false }: InnerSteps): { leave: () => void } {
  const navigation = useNavigation();
  const isLeaving = useRef(false);
  const leaveRoute = useLeave();
  const countSteps = useStepCounter();
  const isHeld = steps > 0 || isBusy;
  const stepBack = () => {
    if (!isBusy) back();
  };
  useSwallowedBack(stepBack, isHeld);
  usePreventRemove(isHeld, ({ data: { action } }) => {
    if (goesBack(action) && !isLeaving.current) stepBack();
    else navigation.dispatch(action);
  });
  useEffect(() => countSteps(steps), [countSteps, steps]);
  return {
    leave: () => {
      isLeaving.current = true;
      leaveRoute();
    },
  };
}
