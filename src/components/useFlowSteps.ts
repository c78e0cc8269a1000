import { CommonActions, useNavigation } from '@react-navigation/native';
import { useOnce } from '@zelto/norvela';
import { type ComponentType, useEffect, useState } from 'react';
import { Platform } from 'react-native';
import type { RouteName } from '@/app/shared/routes';
import { playHaptic } from '@/platform/haptics';
import { useInnerSteps } from './useInnerSteps';

export interface StepPageProps {
  /** To the next step or to `targetStep`, after the last one to the end of the flow. `forward` changes nothing. */
  onPressNext: (forward?: boolean, targetStep?: number, data?: Record<string, unknown>) => void;
  onPressBack: () => void;
  /** The step is shown for the first time in this run of the application. */
  firstMount: boolean;
}

export interface FlowStep<PageProps = StepPageProps> {
  name: string;
  page: ComponentType<PageProps>;
  /** A progress bar, and a cross that asks whether to leave the flow. */
  showProgress?: boolean;
  /** From edge to edge, with the header over the content. */
  isPhotoComponent?: boolean;
  /** The cross goes one step back without asking. */
  cancelIsBack?: boolean;
  /** Whether the header may show the chevron. */
  back?: boolean;
  /** Whether the header may show the cross. */
  cancel?: boolean;
  /** `headerShow` false takes the chevron away. */
  options?: { headerShow?: boolean };
  /** The content takes exactly the visible height. */
  displayAsView?: boolean;
  /** Told to the analytics when a control of the header is used. */
  segmentEvent?: { nameEvent: string; step?: string; option?: string };
  /** This step is no page: reaching it ends the flow and opens the route. */
  navigate?: RouteName;
}

/**
 * The second argument is true when the flow goes on at a step's route. Until a promise that it answers has settled the
 * flow goes neither forward nor back.
 */
export type FinishFlow = (data: Record<string, unknown>, goesOn?: boolean) => unknown;

const shownSteps = new WeakSet<object>();

/** Where a flow stands, and its ways forward and back. `name` is told to a route that the flow goes on to. */
export function useFlowSteps<PageProps>(
  steps: readonly FlowStep<PageProps>[],
  onFinish: FinishFlow,
  name = '',
  /** Whether the back key goes one step back. */
  followsKey = true,
) {
  const navigation = useNavigation();
  const [index, setIndex] = useState(0);
  const [isFinishing, setFinishing] = useState(false);
  const step = steps[index];
  const isLast = index + 1 >= steps.length;

  const firstMount = step !== undefined && !shownSteps.has(step);
  useEffect(() => {
    if (step) shownSteps.add(step);
  }, [step]);

  const { leave } = useInnerSteps({
    steps: followsKey ? index : 0,
    back: () => setIndex(index - 1),
    isBusy: isFinishing,
  });

  const onPressBack = () => {
    if (isFinishing) return;
    if (index > 0) setIndex(index - 1);
    else if (navigation.canGoBack()) navigation.goBack();
  };
  const { run: finish } = useOnce(async (data: Record<string, unknown>) => {
    setFinishing(true);
    try {
      await onFinish(data);
    } finally {
      setFinishing(false);
    }
  });
  const onPressNext: StepPageProps['onPressNext'] = (_forward, targetStep, data = {}) => {
    if (isFinishing) return;
    const route = steps[index + 1]?.navigate;
    if (route) {
      onFinish(data, true);
      navigation.dispatch(CommonActions.navigate(route, { name }, { pop: true }));
      return;
    }
    if (Platform.OS === 'ios') playHaptic('impactMedium');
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
