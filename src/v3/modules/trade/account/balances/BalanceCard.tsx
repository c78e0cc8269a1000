import { Card, NorvelaButton, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';
import { SingleLineText } from '@/components/SingleLineText';
import { trackTrade } from '../tradeAccountEvents';
import { useHiddenAmounts } from './useHiddenAmounts';

interface BalanceCardProps {
  totalBalanceInFiat: string | undefined;
  totalLockedBalanceInFiat: string | undefined;
  /** The currency of both totals, and its number of decimals. */
  reference: string | undefined;
  decimals: number;
}

/** Card with the totals of the trading account and a button for moving money into it or out of it. */
export function BalanceCard({
  totalBalanceInFiat,
  totalLockedBalanceInFiat,
  reference,
  decimals,
}: BalanceCardProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { isVisible, toggle, formatAmount } = useHiddenAmounts();
  return (
    <Card disabledOnPress style={styles.card}>
      <View style={styles.head}>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.label}>
          {t('zeltotrade_dashboard_title')}
        </TextView>
        <View>
          <NorvelaButton
            buttonType="SECONDARY"
            buttonSize="SMALL"
            text={t('zeltotrade_transfer_title')}
            testID="btn-trade-transfer"
            onPress={() => {
              trackTrade('select_zeltotrade_transfer');
              navigationService.navigate('ZeltoTradeTransfer');
            }}
          />
        </View>
      </View>
      <View style={styles.total}>
        <SingleLineText
          fontSize="HeadlineL"
          fontType="Bold"
          textAlign="Left"
          style={styles.amount}
          nativeProps={{ testID: 'trade-total' }}
        >
          {formatAmount(totalBalanceInFiat, decimals, reference)}
        </SingleLineText>
        <Pressable
          role="button"
          aria-label={t(isVisible ? 'balance_hide_amounts' : 'balance_show_amounts')}
          hitSlop={12}
          onPress={toggle}
        >
          <NorvelaSvg
            name={isVisible ? 'Eye' : 'EyeCrossed'}
            width={20}
            height={20}
            color={{ fill: theme.textColor.neutralLight }}
          />
        </Pressable>
      </View>
      <View style={styles.total}>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {t('zeltotrade_balance_use_balance')}
        </TextView>
        <SingleLineText fontSize="BodyM" fontType="Bold" textAlign="Left" style={styles.amount}>
          {formatAmount(totalLockedBalanceInFiat, decimals, reference)}
        </SingleLineText>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: Spacing.space8V, marginTop: Spacing.space12V },
  head: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  label: { flex: 1 },
  total: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  amount: { flexShrink: 1 },
});
