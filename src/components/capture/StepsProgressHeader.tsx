import { useTheme } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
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
    <View style={[styles.row, { backgroundColor: theme.bg.base }]}>
      <BackwardChevron onPress={props.onPressBack} style={styles.control} />
      {!props.onlyBack && (
        <>
          <View style={styles.bar}>
            <ProgressBar
              colors={['#00FFF1', '#00C9E8']}
              numberOfSteps={props.totalSteps}
              actualStep={props.actualStep + 1}
            />
          </View>
          <BackX onPress={props.onPressExit} style={styles.control} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', width: '100%', height: 90 },
  control: { width: 50, height: 50 },
  bar: { flex: 1, paddingHorizontal: 12 },
});
