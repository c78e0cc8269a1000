import { useTheme } from '@zelto/norvela';
import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

interface ProgressBarProps {
  actualStep?: number;
  numberOfSteps?: number;
  /** In per cent. Takes precedence over the steps. */
  progress?: number;
  colors?: readonly [string, string];
  /** A marker at the end of the fill. */
  stop?: boolean;
  /** For limits: the bar takes the error colour once 80 % of the steps are used up. */
  limitsBar?: boolean;
  style?: StyleProp<ViewStyle>;
}

const LIMIT_WARNING_PERCENTAGE = 80;

export function ProgressBar({
  actualStep = 1,
  numberOfSteps = 10,
  progress,
  colors,
  stop = false,
  limitsBar = false,
  style,
}: ProgressBarProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const stepsPercentage = (100 * actualStep) / numberOfSteps;
  const percentage = Math.min(Math.max(progress ?? stepsPercentage, 0), 100);
  const isLimitNearlyUsedUp = limitsBar && stepsPercentage >= LIMIT_WARNING_PERCENTAGE;
  const fillColors = isLimitNearlyUsedUp
    ? ([theme.bg.error, theme.bg.error] as const)
    : (colors ?? [theme.bg.gradientMainEndLighter, theme.stroke.primary]);
  return (
    <View
      role="progressbar"
      aria-label={t('progress_bar')}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(percentage)}
      style={[styles.track, { backgroundColor: theme.bg.neutralDark }, style]}
    >
      <LinearGradient
        colors={fillColors}
        start={{ x: 0, y: 0.5 }}
        end={{ x: 1, y: 0.5 }}
        style={[styles.fill, { width: `${percentage}%` }]}
      />
      {stop && percentage < 100 && <View style={[styles.stop, { backgroundColor: fillColors[1] }]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  track: { flexDirection: 'row', alignItems: 'center', width: '100%', height: 5, borderRadius: 30 },
  fill: { height: 5, borderRadius: 30 },
  stop: { width: 4, height: 10, borderRadius: 2 },
});
