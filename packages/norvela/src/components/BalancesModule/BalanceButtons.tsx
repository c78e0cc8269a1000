import { StyleSheet, View } from 'react-native';
import { Spacing } from '../../tokens/spacing';
import { DashboardAnimated } from '../DashboardAnimated/DashboardAnimated';
import { RoundAction, type RoundActionProps } from '../RoundAction/RoundAction';

export interface BalanceAction extends Omit<RoundActionProps, 'style'> {
  show?: boolean;
}

interface BalanceButtonsProps {
  actions: BalanceAction[];
  testID?: string;
}

export function BalanceButtons({ actions, testID }: BalanceButtonsProps) {
  return (
    <View style={styles.row} testID={testID}>
      {actions
        .filter(({ show }) => show !== false)
        .map(({ show, ...action }) => (
          <DashboardAnimated key={action.title}>
            <RoundAction testID="norvela-balance-module-button" {...action} style={styles.action} />
          </DashboardAnimated>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', marginTop: Spacing.space16V },
  action: { width: 'auto' },
});
