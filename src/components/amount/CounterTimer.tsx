import { TextView, useTheme } from '@zelto/norvela';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Circle } from './Circle';

const DIAMETER = 40;
const STROKE_WIDTH = 5;
const radius = (DIAMETER - STROKE_WIDTH) / 2;
const ringGeometry = {
  diameter: DIAMETER,
  strokeWidth: STROKE_WIDTH,
  radius,
  circumference: 2 * Math.PI * radius,
};

/** The number of seconds that a whole ring stands for. */
const DEFAULT_DURATION = 30;

interface CounterTimerProps {
  /** Seconds. */
  remaining?: number;
  duration?: number;
  style?: StyleProp<ViewStyle>;
}

/** A ring that fills up as the seconds pass, with the seconds that are left. */
export function CounterTimer({ remaining, duration = DEFAULT_DURATION, style }: CounterTimerProps) {
  const { theme } = useTheme();
  // While more seconds are left than a whole ring stands for, the ring stays empty. At 0 seconds it is full.
  const elapsedPercentage = remaining ? Math.max(100 - (remaining * 100) / duration, 0) : undefined;
  return (
    <View style={[styles.timer, style]} role="timer">
      <Circle {...ringGeometry} color={theme.stroke.neutralLighter} />
      <Circle
        {...ringGeometry}
        color={remaining === 0 ? theme.stroke.neutralLighter : theme.stroke.primary}
        progress={elapsedPercentage}
      >
        <TextView fontSize="SubheadlineM" fontType="Bold">
          {remaining}
        </TextView>
      </Circle>
    </View>
  );
}

const styles = StyleSheet.create({ timer: { width: DIAMETER, height: DIAMETER } });
