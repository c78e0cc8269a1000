import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useLabel } from '../../labels';
import { TextView } from '../../text/TextView';
import { useTheme } from '../../theme/ThemeProvider';
import { Spacing } from '../../tokens/spacing';
import { Card } from '../Card/Card';
import { DashboardAnimated } from '../DashboardAnimated/DashboardAnimated';
import { IconButton } from '../IconButton';
import { type BalanceAction, BalanceButtons } from './BalanceButtons';
import { useAmountsShown } from './useAmountsShown';

const HIDDEN_AMOUNT = '******';
const shrinkToFit = { numberOfLines: 1, adjustsFontSizeToFit: true };

export interface BalancesModuleProps {
  title?: string;
  balance?: string;
  balanceFiat?: string;
  /** Drawn at the right end of the amount's row. */
  balanceSecondaryRow?: () => ReactNode;
  children?: ReactNode;
  actions: BalanceAction[];
  style?: StyleProp<ViewStyle>;
}

export function BalancesModule({
  title,
  balance,
  balanceFiat,
  balanceSecondaryRow,
  children,
  actions,
  style,
}: BalancesModuleProps) {
  const { theme } = useTheme();
  const getLabel = useLabel();
  const { areAmountsShown, toggle, rotation } = useAmountsShown();
  const eyeStyle = useAnimatedStyle(() => ({ transform: [{ rotateX: `${180 * rotation.get()}deg` }] }));

  return (
    <Card disabledOnPress style={[styles.card, style]}>
      <DashboardAnimated>
        <TextView fontSize="BodyS" textAlign="Left" textColor="neutralLight">
          {title}
        </TextView>
      </DashboardAnimated>
      <DashboardAnimated>
        <View style={[styles.balanceRow, !balanceFiat && styles.lastLine]}>
          <View style={styles.balance}>
            <TextView
              fontSize="HeadelineM"
              fontType="Bold"
              textAlign="Left"
              textColor="neutralDark"
              style={styles.amount}
              nativeProps={shrinkToFit}
            >
              {areAmountsShown ? balance : HIDDEN_AMOUNT}
            </TextView>
            <Animated.View style={eyeStyle}>
              <IconButton
                name={areAmountsShown ? 'Eye' : 'EyeCrossed'}
                size={20}
                fill={theme.textColor.neutralDark}
                aria-label={getLabel(areAmountsShown ? 'hideAmounts' : 'showAmounts')}
                onPress={toggle}
              />
            </Animated.View>
          </View>
          {balanceSecondaryRow?.()}
        </View>
        {balanceFiat ? (
          <TextView
            fontSize="BodyS"
            textAlign="Left"
            textColor="neutralLight"
            style={[styles.fiat, styles.lastLine]}
            nativeProps={shrinkToFit}
          >
            {areAmountsShown ? balanceFiat : HIDDEN_AMOUNT}
          </TextView>
        ) : null}
      </DashboardAnimated>
      <DashboardAnimated>{children}</DashboardAnimated>
      <BalanceButtons actions={actions} testID="balance-button-id" />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { width: '100%' },
  balanceRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: Spacing.space4V,
  },
  balance: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  amount: { flexShrink: 1 },
  fiat: { marginTop: Spacing.space2V },
  lastLine: { marginBottom: Spacing.space16V },
});
