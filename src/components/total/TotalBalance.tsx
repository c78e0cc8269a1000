import { NorvelaButton, NorvelaSkeleton, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { balanceVisible } from '@/api/actions/balanceActions';
import { useNumberFormat } from '@/lib/core/useNumberFormat';
import { balanceWalletSelectors, getGrandTotal } from '@/money/balances/balancesModel';
import { useTotals } from '@/money/balances/useTotals';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { RootState } from '@/store/rootReducer';
import { balanceVisibleSelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import { SingleLineText } from '../SingleLineText';

/** The customer's total balance in the chosen currency, and the button that hides amounts. */
export function TotalBalance({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation();
  const money = useMoneyFormat();
  const { isCodeFirst } = useNumberFormat();
  const { referenceCurrency, grandTotalState: state, retry } = useTotals();
  const total = useSelector((root: RootState) =>
    getGrandTotal(balanceWalletSelectors(root).data, 'total_reference_currency'),
  );

  if (state === 'loading') {
    return (
      <View style={styles.line}>
        <NorvelaSkeleton>
          <View style={styles.skeleton} />
        </NorvelaSkeleton>
      </View>
    );
  }
  if (state === 'error') {
    return (
      <View style={styles.line}>
        <TextView fontSize="BodyM" textAlign="Left" style={styles.shrinks}>
          {t('balance_wallet_home_error_title')}
        </TextView>
        <NorvelaButton
          buttonType="TEXT_LINK"
          buttonSize="SMALL"
          text={t('balance_wallet_home_error_button_retry')}
          onPress={retry}
          testID="btn-balance-retry"
        />
      </View>
    );
  }

  const currencyCode = (
    <TextView fontSize="SubheadlineM" fontType="Bold">
      {referenceCurrency}
    </TextView>
  );
  return (
    <View style={styles.line}>
      <Pressable onPress={onPress} accessibilityRole="button" style={styles.amount} testID="total-balance">
        {isCodeFirst && currencyCode}
        <SingleLineText fontSize="DisplayL" fontType="Bold" textAlign="Left" style={styles.shrinks}>
          {money.amount({ amount: total, currency: referenceCurrency, numbersOnly: true, isConverted: true })}
        </SingleLineText>
        {!isCodeFirst && currencyCode}
      </Pressable>
      <VisibilityButton />
    </View>
  );
}

function VisibilityButton() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const dispatch = useAppDispatch();
  const isVisible = useSelector(balanceVisibleSelector);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t(isVisible ? 'balance_hide_amounts' : 'balance_show_amounts')}
      testID="btn-dash-balance-visible"
      hitSlop={15}
      onPress={() => dispatch(balanceVisible(!isVisible))}
      style={styles.eye}
    >
      <NorvelaSvg
        name={isVisible ? 'Eye' : 'EyeCrossed'}
        width={22}
        height={22}
        color={{ fill: theme.textColor.neutralLight }}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  skeleton: { width: 200, height: 30, borderRadius: 8 },
  shrinks: { flexShrink: 1, minWidth: 0 },
  amount: { flexShrink: 1, flexDirection: 'row', alignItems: 'baseline', gap: Spacing.space4H },
  eye: { padding: Spacing.space8H },
});
