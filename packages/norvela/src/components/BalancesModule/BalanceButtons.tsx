import { StyleSheet, View } from 'react-native';
import { TextView } from '../../text/TextView';
import { normalize } from '../../tokens/scaling';
import { Spacing } from '../../tokens/spacing';
import { DashboardAnimated } from '../DashboardAnimated/DashboardAnimated';
import { type ButtonIcon, NorvelaButton } from '../NorvelaButton/NorvelaButton';

const ICON_SIZE = normalize(20);

export interface BalanceAction {
  title: string;
  icon?: ButtonIcon;
  /** If it returns a promise, the button can't be pressed again until the promise has settled. */
  onPress?: () => unknown;
  /** Whether presses are ignored. The button looks the same. */
  disabled?: boolean;
  show?: boolean;
  testID?: string;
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
        .map(({ title, icon, onPress, disabled, testID: actionTestID }) => (
          <DashboardAnimated key={title}>
            <View style={styles.action}>
              <NorvelaButton
                buttonType="SECONDARY"
                buttonSize="MEDIUM"
                iconOnly
                icon={(_size, color) => icon?.(ICON_SIZE, color)}
                aria-label={title}
                aria-disabled={disabled}
                testID={actionTestID ?? 'norvela-balance-module-button'}
                onPress={disabled ? undefined : onPress}
              />
              <TextView fontSize="BodyS" fontType="Bold" textColor="neutralLight" style={styles.caption}>
                {title}
              </TextView>
            </View>
          </DashboardAnimated>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  action: { alignItems: 'center', marginTop: Spacing.space16V },
  caption: { marginTop: Spacing.space4V },
});
