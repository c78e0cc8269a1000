import { Chip, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { RightArrow } from '@/assets/drawings/controls';
import {
  accountCurrencySelector,
  balanceVisibleSelector,
  referenceCurrencySelector,
} from '@/store/selectors';
import { CachedCoinImage } from '../coins/CachedCoinImage';

interface BadgeContentProps {
  amount?: string;
  /** Ticker. */
  currency: string;
  /** The amount in the reference currency. */
  equivalentAmount?: string;
  isZLT?: boolean;
}

/** One currency's balance, masked while the user hides the balances. */
export function BadgeContent({ amount, currency, equivalentAmount, isZLT = false }: BadgeContentProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const isVisible = useSelector(balanceVisibleSelector);
  const isAccountCurrency = useSelector(accountCurrencySelector) === currency;
  const isReferenceCurrency = useSelector(referenceCurrencySelector) === currency;
  return (
    <View style={styles.row}>
      <CachedCoinImage currency={currency} width={32} height={32} testID={`balance-badge-logo-${currency}`} />
      <View style={styles.amounts}>
        <View style={styles.line}>
          <TextView
            fontSize="BodyM"
            fontType="Bold"
            textAlign="Left"
            nativeProps={{ testID: `badge-amount-${currency}` }}
          >
            {isVisible ? amount : '***'}
          </TextView>
          {!isAccountCurrency && (
            <TextView fontSize="BodyS" fontType="Bold">
              {currency}
            </TextView>
          )}
        </View>
        {isVisible && !isReferenceCurrency && (
          <TextView fontSize="BodyS" fontType="Bold" textColor="neutralLight" textAlign="Left">
            {`≈ ${equivalentAmount}`}
          </TextView>
        )}
      </View>
      {!isAccountCurrency && <RightArrow width={20} height={20} fill={theme.textColor.neutralLight} />}
      {isZLT && (
        <View style={styles.chip}>
          <Chip size="Small" status="Zlt" type="Corner" title={t('dashboard_zlt_badge')} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, width: '100%' },
  amounts: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'baseline', gap: 4 },
  chip: { position: 'absolute', top: 0, right: 0 },
});
