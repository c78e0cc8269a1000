import { Spacing, TextView } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { IncompleteNotice } from './IncompleteNotice';
import { PnlVariation } from './PnlVariation';
import { TotalBalance } from './TotalBalance';
import { TotalBalanceFiat } from './TotalBalanceFiat';

interface TotalPanelProps {
  /** Shown at the end of the title's line. The total below can be long and needs a line of its own. */
  beside: ReactNode;
  /** Called when the total is pressed. */
  onPress: () => void;
}

/** The customer's total balance, its value in the currency of their country, and today's profit or loss. */
export function TotalPanel({ beside, onPress }: TotalPanelProps) {
  const { t } = useTranslation();
  return (
    <>
      <View style={styles.head}>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {t('balance_widget_total_balance')}
        </TextView>
        {beside}
      </View>
      <TotalBalance onPress={onPress} />
      <TotalBalanceFiat />
      <IncompleteNotice />
      <PnlVariation />
    </>
  );
}

const styles = StyleSheet.create({
  head: {
    minHeight: 32,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Spacing.space8H,
  },
});
