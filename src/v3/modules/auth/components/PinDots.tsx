import { type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { Platform, StyleSheet, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { playHaptic } from '@/platform/haptics';
import { PIN_DIGITS } from '../services/pinEntry';

interface PinDotsProps {
  digits?: number;
  pin?: string;
  error?: boolean;
}

const SHAKE_OFFSETS = [10, -10, 10, 0];

/** Shows how many digits of the PIN are typed, but not which. A wrong PIN colours and shakes all dots. */
export function PinDots({ digits = PIN_DIGITS, pin = '', error = false }: PinDotsProps) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const offset = useSharedValue(0);
  const shakeStyle = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));

  useEffect(() => {
    if (!error) return;
    const shakeSteps = SHAKE_OFFSETS.map((shakeOffset) => withTiming(shakeOffset, { duration: 100 }));
    offset.set(withSequence(...shakeSteps));
    if (Platform.OS === 'ios') playHaptic('notificationError');
  }, [error, offset]);

  return (
    <Animated.View
      style={[styles.row, shakeStyle]}
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={t('pin')}
      aria-valuemin={0}
      aria-valuemax={digits}
      aria-valuenow={pin.length}
    >
      {Array.from({ length: digits }, (_, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: a dot is identified by its position.
          key={index}
          style={[
            styles.dot,
            index < pin.length && styles.filled,
            index === pin.length - 1 && styles.last,
            error && styles.wrong,
          ]}
        />
      ))}
    </Animated.View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', justifyContent: 'center', gap: 16 },
    dot: {
      width: 14,
      height: 14,
      borderRadius: 7,
      borderWidth: 1.5,
      borderColor: theme.stroke.neutralLight,
      backgroundColor: theme.transparent,
    },
    filled: { backgroundColor: theme.violet[600], borderColor: theme.violet[600] },
    last: { backgroundColor: theme.violet[400], borderColor: theme.violet[400] },
    wrong: { backgroundColor: theme.textColor.error, borderColor: theme.textColor.error },
  });
