import { getWhiteTextColor, NorvelaSkeleton, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { openRoute } from '@/app/shared/navigation';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { CountdownDisplay } from '@/components/countdown/CountdownDisplay';
import { useHalving } from '@/money/market/halving';
import { ModuleItem } from '../frame/ModuleItem';
import type { WidgetProps } from '../layout/moduleNames';
import { useHomeEvents } from '../services/homeEvents';

/** Widget with the time left until the next Bitcoin halving. */
export function HalvingWidgetXSmall({ position, size }: WidgetProps) {
  const { t } = useCountryTranslation();
  const { theme, themeType } = useTheme();
  const { sendEvent } = useHomeEvents({ position, size });
  const { date, daysThreshold, isLoading, isOver } = useHalving();
  if (isOver) return null;
  return (
    <ModuleItem
      type="XSmall"
      moduleGradient={{
        startGradientColor: 'gradientMainStart',
        endGradientColor: 'gradientMainEndLighter',
      }}
      onPress={() => {
        sendEvent({ nameEvent: 'select_home_halving' });
        openRoute({ name: 'CountDownLanding' });
      }}
    >
      <View style={styles.row}>
        <View style={[styles.part, styles.name]}>
          <CachedCoinImage currency="BTC" width={24} height={24} />
          <TextView
            fontSize="BodyM"
            fontType="Bold"
            textAlign="Left"
            textColor={getWhiteTextColor(themeType)}
            style={styles.text}
          >
            {t('heaving_tooltip_title')}
          </TextView>
        </View>
        <View style={styles.part}>
          {isLoading ? (
            <NorvelaSkeleton>
              <View style={styles.placeholder} />
            </NorvelaSkeleton>
          ) : (
            date && <CountdownDisplay date={date} daysThreshold={daysThreshold} type="small" />
          )}
          <NorvelaSvg name="ChevronRight" width={12} height={12} color={{ fill: theme.gray[50] }} />
        </View>
      </View>
    </ModuleItem>
  );
}

const styles = StyleSheet.create({
  // In a half-width widget, the time wraps below the text.
  row: { width: '100%', flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: Spacing.space8H },
  part: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  name: { flexGrow: 1, flexBasis: 120 },
  text: { flex: 1 },
  placeholder: { width: 90, height: 20, borderRadius: 6 },
});
