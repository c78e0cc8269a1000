import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BackwardChevron, BackX } from './HeaderControls';

export interface FlowHeaderProps {
  isPhotoComponent?: boolean;
  isLastStep: () => boolean;
  onPressBack?: () => void;
  actualStepComponent?: { showProgress?: boolean };
  /** The cross goes one step back instead of asking whether to leave. */
  cancelIsBack?: boolean;
  /** Opens and closes the question whether to leave. */
  toggleModal?: () => void;
  progressBar?: ReactNode;
  /** The chevron shows on the last step and on photo steps too. */
  alwaysBack?: boolean;
  canGoBack?: boolean;
  canCancel?: boolean;
  onTouchLeftIcon?: () => void;
  onTouchRightIcon?: () => void;
}

/** Back, progress, close. Over a photo it floats. */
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
    <View style={[styles.header, isPhotoComponent && styles.floating]}>
      <View style={styles.side}>
        {hasBack && (
          <BackwardChevron
            onPress={() => {
              onTouchLeftIcon?.();
              onPressBack?.();
            }}
          />
        )}
      </View>
      {progressBar}
      <View style={styles.side}>
        {hasClose && (
          <BackX
            opposite={isPhotoComponent}
            onPress={() => (cancelIsBack ? onPressBack?.() : toggleModal?.())}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    width: '100%',
    minHeight: 44,
  },
  floating: { position: 'absolute', top: 0, zIndex: 1 },
  side: { flex: 1 },
});
