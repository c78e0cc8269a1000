import { HeaderBar } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { BackwardChevron, BackX } from './HeaderControls';

export interface FlowHeaderProps {
  isPhotoComponent?: boolean;
  isLastStep: () => boolean;
  onPressBack?: () => void;
  actualStepComponent?: { showProgress?: boolean };
  /** The cross goes one step back instead of asking whether to leave. */
  cancelIsBack?: boolean;
  /** Opens or closes the dialog that asks whether to leave the flow. */
  toggleModal?: () => void;
  progressBar?: ReactNode;
  /** The chevron shows on the last step and on photo steps too. */
  alwaysBack?: boolean;
  canGoBack?: boolean;
  canCancel?: boolean;
  onTouchLeftIcon?: () => void;
  onTouchRightIcon?: () => void;
}

/** Header of a flow: back button, progress bar, close button. On photo steps it lies over the content. */
export function ProgressStepsHeader({
  isPhotoComponent = false,
  isLastStep,
  onPressBack,
  actualStepComponent,
  cancelIsBack = false,
  toggleModal,
  progressBar,
  alwaysBack = false,
  canGoBack = true,
  canCancel = true,
  onTouchLeftIcon,
}: FlowHeaderProps) {
  const hasBack = canGoBack && (alwaysBack || (!isPhotoComponent && !isLastStep()));
  const hasClose = canCancel && actualStepComponent?.showProgress;
  return (
    <HeaderBar
      style={isPhotoComponent && styles.floating}
      left={
        hasBack && (
          <BackwardChevron
            onPress={() => {
              onTouchLeftIcon?.();
              onPressBack?.();
            }}
          />
        )
      }
      right={
        hasClose && (
          <BackX
            opposite={isPhotoComponent}
            onPress={() => (cancelIsBack ? onPressBack?.() : toggleModal?.())}
          />
        )
      }
    >
      {progressBar}
    </HeaderBar>
  );
}

const styles = StyleSheet.create({
  floating: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1 },
});
