import { CommonActions, useNavigation } from '@react-navigation/native';
import { useExclusivePress, useStepTitle } from '@zelto/norvela';
import { type ComponentType, useEffect, useState } from 'react';
import { Platform } from 'react-native';
import type { RouteName } from '@/app/shared/routes';
import { playHaptic } from '@/platform/haptics';
import { useInnerSteps } from './useInnerSteps';

export interface StepPageProps {
  /** Goes to the next step or `targetStep`, or ends the flow after the last one. `forward` has no effect. */
  onPressNext: (forward?: boolean, targetStep?: number, data?: Record<string, unknown>) => void;
  onPressBack: () => void;
  /** True in the first render of the step since the application was started. */
  firstMount: boolean;
}

export interface FlowStep<PageProps = StepPageProps> {
  name: string;
  page: ComponentType<PageProps>;
  /** Shows a progress bar, and a close button that asks whether to leave the flow. */
  showProgress?: boolean;
  /** The page fills the whole screen, and the header lies over it. */
  isPhotoComponent?: boolean;
  /** The close button goes one step back without asking. */
  cancelIsBack?: boolean;
  /** Whether the header may show the back button. */
  back?: boolean;
  /** Whether the header may show the close button. */
  cancel?: boolean;
  /** With `headerShow` false the header has no back button. */
  options?: { headerShow?: boolean };
  /** The content takes exactly the visible height. */
  displayAsView?: boolean;
  /** Analytics event that is logged when the header's back button is pressed. */
  segmentEvent?: { nameEvent: string; step?: string; option?: string };
  /** Opens this route instead of a page: reaching the step ends the flow. */
  navigate?: RouteName;
}

/**
 * Called at the end of a flow. `hasNextRoute` is true if the flow continues on another route, see `navigate`.
 * Otherwise the function may return a promise. While it is pending, the customer can go neither forward nor
 * back.
 */
export type FinishFlow = (data: Record<string, unknown>, hasNextRoute?: boolean) => unknown;

const mountedSteps = new WeakSet<object>();

/**
 * Keeps the current step of a flow and moves between the steps. If the flow continues on another route, that
 * route gets `firstName` as its parameter `name`.
 */
export function useFlowSteps<PageProps>(
  steps: readonly FlowStep<PageProps>[],
  onFinish: FinishFlow,
  firstName = '',
  /** Whether the back key goes one step back. Otherwise it leaves the flow. */
  isBackKeyHandled = true,
) {
  const navigation = useNavigation();
  const [index, setIndex] = useState(0);
  const [isFinishing, setFinishing] = useState(false);
  const step = steps[index];
  const isLast = index + 1 >= steps.length;

  const firstMount = step !== undefined && !mountedSteps.has(step);
  useEffect(() => {
    if (step) mountedSteps.add(step);
  }, [step]);

  useStepTitle(index);
  const { leave } = useInnerSteps({
    steps: isBackKeyHandled ? index : 0,
    back: () => setIndex(index - 1),
    isBusy: isFinishing,
  });

  const { run: finish } = useExclusivePress(async (data: Record<string, unknown>) => {
    setFinishing(true);
    try {
      await onFinish(data);
    } finally {
      setFinishing(false);
    }
  });

  const onPressBack = () => {
    if (isFinishing) return;
    if (index > 0) setIndex(index - 1);
    else if (navigation.canGoBack()) navigation.goBack();
  };

  const onPressNext: StepPageProps['onPressNext'] = (_forward, targetStep, data = {}) => {
    if (isFinishing) return;
    const nextRoute = steps[index + 1]?.navigate;
    if (nextRoute) {
      onFinish(data, true);
      navigation.dispatch(CommonActions.navigate(nextRoute, { name: firstName }, { pop: true }));
      return;
    }
    if (Platform.OS === 'ios') playHaptic('impactMedium');
    // From the last step, the only possible target is the first one.
    if (targetStep === 0) setIndex(0);
    else if (isLast) finish(data);
    else setIndex(targetStep ?? index + 1);
  };

  return {
    step,
    index,
    isLast,
    resetSteps: () => setIndex(0),
    leave,
    page: { onPressNext, onPressBack, firstMount },
  };
}
