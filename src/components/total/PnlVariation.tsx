import {
  NorvelaSkeleton,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { navigationService } from '@/app/shared/navigation';
import { ArrowUp, FinanceUp } from '@/assets/drawings/appIcons';
import { ArrowDownward } from '@/assets/drawings/menuIcons';
import { isNegativePnl } from '@/money/balances/balancesModel';
import { usePnlVariation } from '@/money/balances/usePnlVariation';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { useChangeColors } from '@/styles/useChangeColors';
import { SEGMENT_EVENTS_BALANCE_WIDGET } from './totalEvents';

const VARIATION_INDICATOR_SIZE = 18;
const ARROW_INDICATOR_SIZE = 13;

/** Button with today's profit or loss of the customer's holdings, in percent. It opens the details. */
export function PnlVariation() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const changeColors = useChangeColors();
  const { ownPercentage } = useMoneyFormat();
  const { currentPnl, isPending } = usePnlVariation();

  if (isPending) {
    return (
      <View style={styles.place}>
        <NorvelaSkeleton>
          <View style={styles.skeleton} />
        </NorvelaSkeleton>
      </View>
    );
  }

  const percentage = currentPnl?.summary.daily_pnl_percentage;
  const isNegative = Boolean(currentPnl && isNegativePnl(currentPnl));
  const direction = isNegative ? 'loss' : 'gain';
  const variationColor = changeColors[percentage ? direction : 'none'];
  const color = theme.textColor[variationColor];
  const Arrow = isNegative ? ArrowDownward : ArrowUp;
  const arrowSize = isNegative ? VARIATION_INDICATOR_SIZE : ARROW_INDICATOR_SIZE;

  const handlePress = () => {
    logEvent(actionEvent(SEGMENT_EVENTS_BALANCE_WIDGET.SELECT_HOME_PNL));
    navigationService.navigate('PnlPreview');
  };

  return (
    <View style={styles.place}>
      <Pressable
        accessibilityRole="button"
        testID="pnl-variation"
        onPress={handlePress}
        style={({ pressed }) => [styles.box, pressed && styles.pressed]}
      >
        <View style={styles.side}>
          <FinanceUp width={VARIATION_INDICATOR_SIZE} height={VARIATION_INDICATOR_SIZE} fill={color} />
          <TextView fontSize="BodyM" textColor="neutralLight">
            {t('balance_pnl_variation_daily')}
          </TextView>
        </View>
        <View style={styles.side}>
          {percentage ? <Arrow width={arrowSize} height={arrowSize} fill={color} /> : null}
          <TextView fontSize="BodyM" fontType="Bold" textColor={variationColor}>
            {percentage ? ownPercentage(percentage) : '-'}
          </TextView>
        </View>
      </Pressable>
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    place: { height: 44, marginTop: Spacing.space12V },
    skeleton: { height: 44, borderRadius: 12 },
    box: {
      height: 44,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingHorizontal: Spacing.space12H,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: theme.stroke.hairline,
    },
    pressed: { opacity: 0.6 },
    side: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  });
