import { Spacing, TextView } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { IncompleteNotice } from './IncompleteNotice';
import { PnlVariation } from './PnlVariation';
import { TotalBalance } from './TotalBalance';
import { TotalBalanceFiat } from './TotalBalanceFiat';

interface TotalPanelProps {
  /** What stands over the total, at the far end: the total keeps the whole width, since some are long. */
  beside: ReactNode;
  /** A press on the total. */
  onPress?: () => void;
}

/** The customer's money at one glance: how much it is, what that means at home, and how it moved today. */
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
