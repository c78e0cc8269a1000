import {
  Card,
  NorvelaSkeleton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { SingleLineText } from '@/components/SingleLineText';
import { useFormatter } from '@/lib/core/useNumberFormat';
import { formatFiatText } from '@/money/card/amounts';
import { cardDashboardSelector } from '@/money/card/cardData';
import { useCashbackPolicy } from '@/money/card/useCashbackPolicy';
import { accountCurrencySelector } from '@/store/selectors';
import { DashboardBlock } from '../components/DashboardBlock';
import { useCardTransactions } from '../movements/useCardTransactions';
import { getUsedLimitPercent } from './usedLimitPercent';

const FILL_DELAY_MS = 2000;
const FILL_ANIMATION = { duration: 1000, easing: Easing.inOut(Easing.quad) };

/** Dashboard block with this month's cashback, and a bar for how much of the monthly limit is reached. */
export function CardCashbackReceived() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const themedStyles = useThemeAwareObject(createStyles);
  const { data, isLoading } = useCardTransactions();
  const { limit } = useCashbackPolicy();
  const { user } = useSelector(cardDashboardSelector);
  const currency = useSelector(accountCurrencySelector);
  const formatFiat = useFormatter(formatFiatText);

  const fill = useSharedValue(0);
  const usedPercent = getUsedLimitPercent(user.cashback_monthly_amount, limit);
  useEffect(() => {
    fill.set(withDelay(FILL_DELAY_MS, withTiming(usedPercent, FILL_ANIMATION)));
  }, [fill, usedPercent]);
  const fillStyle = useAnimatedStyle(() => ({ width: `${fill.get()}%` }));

  if (isLoading) {
    return (
      <DashboardBlock>
        <NorvelaSkeleton>
          <View style={styles.skeleton} />
        </NorvelaSkeleton>
      </DashboardBlock>
    );
  }

  const hasMovements = data.pages.length > 0;
  return (
    <DashboardBlock>
      <Card
        disabledOnPress={!hasMovements}
        onPress={() => navigationService.navigate('CashbackMovementsCard')}
      >
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
          {t('zelto_card_dashboard_cashback_accumulated_per_month_title')}
        </TextView>
        <View style={styles.amount}>
          <SingleLineText fontSize="HeadlineL" fontType="Bold" textAlign="Left" style={styles.text}>
            {formatFiat(user.cashback_monthly_amount ?? 0, currency)}
          </SingleLineText>
          <NorvelaSvg
            name="ChevronRight"
            width={12}
            height={12}
            color={{ fill: theme.textColor[hasMovements ? 'primary' : 'disabled'] }}
          />
        </View>
        <View style={themedStyles.track}>
          <Animated.View style={[themedStyles.fill, fillStyle]} />
        </View>
        {limit > 0 && (
          <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
            {t('zelto_card_dashboard_cashback_accumulated_max_amount', {
              limit: formatFiat(limit, currency),
            })}
          </TextView>
        )}
      </Card>
    </DashboardBlock>
  );
}

const styles = StyleSheet.create({
  skeleton: { height: 80, borderRadius: 16 },
  amount: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  text: { flexShrink: 1 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    track: {
      height: 6,
      borderRadius: 8,
      overflow: 'hidden',
      marginVertical: Spacing.space16V,
      backgroundColor: theme.bg.neutralDark,
    },
    fill: { height: '100%', borderRadius: 8, backgroundColor: theme.bg.primary },
  });
