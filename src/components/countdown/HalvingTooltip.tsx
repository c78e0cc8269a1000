import { getWhiteTextColor, Spacing, TextView, useTheme } from '@zelto/norvela';
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { useHalving } from '@/money/market/halving';
import { CountdownDisplay } from './CountdownDisplay';

/** Card with a countdown to the next Bitcoin halving. It disappears after the halving. */
export function HalvingTooltip() {
  const { t } = useCountryTranslation();
  const { theme, themeType } = useTheme();
  const white = getWhiteTextColor(themeType);
  const { date, isOver, daysThreshold } = useHalving();
  if (!date || isOver) return null;
  return (
    <LinearGradient
      colors={[theme.bg.primaryDark, theme.bg.primary]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 0 }}
      style={styles.card}
    >
      <TextView fontSize="BodyM" fontType="Bold" textAlign="Left" textColor={white} style={styles.text}>
        {t('heaving_tooltip_title')}
      </TextView>
      <CountdownDisplay date={date} daysThreshold={daysThreshold} type="small" textColor={white} />
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: Spacing.space16H,
    paddingVertical: 12,
    borderRadius: 16,
  },
  text: { flex: 1 },
});
