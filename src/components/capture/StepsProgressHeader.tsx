import { HeaderBar, useTheme } from '@zelto/norvela';
import { BackwardChevron, BackX } from '../HeaderControls';
import { ProgressBar } from '../ProgressBar';

type StepsProgressHeaderProps = { onPressBack: () => void } & (
  | { onlyBack: true }
  | {
      onlyBack?: false;
      onPressExit: () => void;
      /** Counted from 0. */
      actualStep: number;
      totalSteps: number;
    }
);

export function StepsProgressHeader(props: StepsProgressHeaderProps) {
  const { theme } = useTheme();
  return (
    <HeaderBar
      style={{ backgroundColor: theme.bg.base }}
      left={<BackwardChevron onPress={props.onPressBack} />}
      right={!props.onlyBack && <BackX onPress={props.onPressExit} />}
    >
      {!props.onlyBack && (
        <ProgressBar
          colors={['#00FFF1', '#00C9E8']}
          numberOfSteps={props.totalSteps}
          actualStep={props.actualStep + 1}
        />
      )}
    </HeaderBar>
  );
}
