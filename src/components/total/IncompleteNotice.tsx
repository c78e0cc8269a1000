import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { balanceWalletSelectors, isEveryAccountLoaded } from '@/money/balances/balancesModel';
import { useTotals } from '@/money/balances/useTotals';
import type { RootState } from '@/store/rootReducer';

/**
 * Warning that the total leaves out an account whose balance couldn't be loaded. Without the warning, the
 * customer might believe that money is missing.
 */
export function IncompleteNotice() {
  const { t } = useTranslation();
  const { grandTotalState: state, retry } = useTotals();
  const isTotalComplete = useSelector((root: RootState) =>
    isEveryAccountLoaded(balanceWalletSelectors(root).data),
  );
  if (state !== 'success' || isTotalComplete) return null;
  return (
    <View style={styles.line}>
      <TextView
        fontSize="BodyS"
        textColor="warning"
        textAlign="Left"
        style={styles.text}
        nativeProps={{ role: 'alert' }}
      >
        {t('balance_total_incomplete')}
      </TextView>
      <NorvelaButton
        buttonType="TEXT_LINK"
        buttonSize="XSMALL"
        text={t('balance_wallet_home_error_button_retry')}
        onPress={retry}
        testID="btn-balance-complete"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H, marginTop: Spacing.space4V },
  text: { flexShrink: 1 },
});
