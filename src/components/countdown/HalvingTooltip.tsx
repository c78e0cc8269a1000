import {
  getWhiteTextColor,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { useHalving } from '@/money/market/halving';
import { CountdownDisplay } from './CountdownDisplay';

const POINTER_SIZE = 8;

/** Speech bubble with a countdown to the next Bitcoin halving. It disappears after the halving. */
export function HalvingTooltip() {
  const { t } = useCountryTranslation();
  const { theme, themeType } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const white = getWhiteTextColor(themeType);
  const { date, isOver, daysThreshold } = useHalving();
  if (!date || isOver) return null;
  return (
    <View>
      <LinearGradient
        colors={[theme.bg.gradientMainStart, theme.bg.gradientMainEndLighter]}
        style={styles.card}
      >
        <CountdownDisplay
          date={date}
          daysThreshold={daysThreshold}
          type="medium"
          backgroundColor="primaryDark"
          captionColor={white}
        />
        <TextView
          fontSize="BodyM"
          fontType="Bold"
          textAlign="Left"
          textColor={white}
          style={styles.text}
          nativeProps={{ numberOfLines: 3 }}
        >
          {t('heaving_tooltip_title')}
        </TextView>
      </LinearGradient>
      <View style={styles.pointer} />
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      paddingHorizontal: Spacing.space16H,
      paddingVertical: 12,
      borderRadius: 16,
    },
    text: { flex: 1 },
    pointer: {
      width: 0,
      height: 0,
      marginLeft: Spacing.space24H,
      borderLeftWidth: POINTER_SIZE,
      borderRightWidth: POINTER_SIZE,
      borderTopWidth: POINTER_SIZE,
      borderLeftColor: theme.transparent,
      borderRightColor: theme.transparent,
      borderTopColor: theme.bg.gradientMainEndLighter,
    },
  });
