import { Spacing, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { type ComponentType, type Ref, useImperativeHandle, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { CancelConfirmation } from './modals/CancelConfirmation';
import { ProgressBar } from './ProgressBar';
import { type FlowHeaderProps, ProgressStepsHeader } from './ProgressStepsHeader';
import { type FinishFlow, type FlowStep, type StepPageProps, useFlowSteps } from './useFlowSteps';

export type { FlowStep, StepPageProps } from './useFlowSteps';

export interface ProgressStepsHandle {
  resetSteps: () => void;
}

interface ProgressStepsProps<Shared> {
  ref?: Ref<ProgressStepsHandle>;
  steps: readonly FlowStep<StepPageProps & Shared>[];
  onFinish: FinishFlow;
  header?: ComponentType<FlowHeaderProps>;
  containerStyle?: StyleProp<ViewStyle>;
  lastStepStyle?: StyleProp<ViewStyle>;
  /** Shows the back chevron on the last step and on photo steps too. */
  alwaysBack?: boolean;
  /** Whether the hardware back key goes one step back. */
  backhandling?: boolean;
  /** The first name in it is passed to the route that a step opens. */
  validation?: { data?: { first_name?: string | null } | null };
  /** Passed to every page in addition to the page's own props. */
  pageProps?: Shared;
}

/** A flow of several steps on one screen. The chevron and the hardware back key go back step by step. */
export function ProgressSteps<Shared extends object = object>({
  ref,
  steps,
  onFinish,
  header: Header = ProgressStepsHeader,
  containerStyle,
  lastStepStyle,
  alwaysBack = false,
  backhandling = true,
  validation,
  pageProps,
}: ProgressStepsProps<Shared>) {
  const styles = useThemeAwareObject(createStyles);
  const [isLeaveConfirmationOpen, setLeaveConfirmationOpen] = useState(false);
  const firstName = validation?.data?.first_name ?? undefined;
  const {
    step,
    index,
    isLast,
    resetSteps,
    leave,
    page: flowControls,
  } = useFlowSteps(steps, onFinish, firstName, backhandling);
  useImperativeHandle(ref, () => ({ resetSteps }));

  if (steps.length === 0) return null;
  if (!step) return <View style={styles.screen} />;

  // The page's other props come from `pageProps`.
  const Page = step.page as ComponentType<StepPageProps>;
  const { showProgress = false, isPhotoComponent = false } = step;
  const toggleModal = () => setLeaveConfirmationOpen(!isLeaveConfirmationOpen);
  const logStepEvent = () => {
    if (!step.segmentEvent) return;
    const { nameEvent, ...params } = step.segmentEvent;
    logEvent(actionEvent(nameEvent, params));
  };
  const headerProps: FlowHeaderProps = {
    canGoBack: (step.back ?? true) && step.options?.headerShow !== false,
    canCancel: step.cancel,
    alwaysBack,
    isPhotoComponent,
    cancelIsBack: step.cancelIsBack,
    actualStepComponent: step,
    isLastStep: () => isLast,
    onPressBack: flowControls.onPressBack,
    toggleModal,
    onTouchLeftIcon: logStepEvent,
    onTouchRightIcon: logStepEvent,
    progressBar: showProgress && <ProgressBar numberOfSteps={steps.length} actualStep={index + 1} />,
  };
  const Frame = isPhotoComponent ? View : SafeAreaView;

  return (
    <Frame style={[styles.screen, containerStyle, isLast && lastStepStyle]}>
      <ScrollView
        bounces={false}
        directionalLockEnabled
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={step.displayAsView ? styles.fill : styles.grow}
      >
        <View style={[styles.fill, isPhotoComponent && styles.photo, isLast && lastStepStyle]}>
          <Header {...headerProps} />
          <View style={isPhotoComponent ? styles.fill : styles.content}>
            <Page key={step.name} {...flowControls} {...pageProps} />
          </View>
          {(showProgress || isPhotoComponent) && (
            <LeaveConfirmation isVisible={isLeaveConfirmationOpen} toggle={toggleModal} leave={leave} />
          )}
        </View>
      </ScrollView>
    </Frame>
  );
}

interface LeaveConfirmationProps {
  isVisible: boolean;
  toggle: () => void;
  leave: () => void;
}

function LeaveConfirmation({ isVisible, toggle, leave }: LeaveConfirmationProps) {
  const { t } = useTranslation();
  return (
    <CancelConfirmation
      isModalVisible={isVisible}
      toggleModal={toggle}
      message={t('cancel_activation')}
      subtitle={t('cancel_validation_subtitle')}
      no_answer={t('no_continue_validation')}
      yes_answer={t('yes_continue_validation')}
      proceed={leave}
    />
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    fill: { flex: 1 },
    grow: { flexGrow: 1 },
    content: { flex: 1, alignItems: 'center', paddingHorizontal: Spacing.space24H },
    photo: { backgroundColor: theme.gray[900] },
  });
