import { TextView, useTheme } from '@zelto/norvela';
import { useCountdown } from '../amount/useCountdown';
import { Ring } from './Ring';

interface ClockFaceProps {
  remaining: number;
  duration: number;
}

/** Seconds in a ring that empties as they pass. */
export function ClockFace({ remaining, duration }: ClockFaceProps) {
  const { theme } = useTheme();
  return (
    <Ring
      diameter={40}
      strokeWidth={3}
      color={theme.textColor.primary}
      trackColor={theme.stroke.neutralLighter}
      progress={duration && (100 * remaining) / duration}
    >
      <TextView fontSize="SubheadlineM" textColor="neutralDark" nativeProps={{ role: 'timer' }}>
        {remaining}
      </TextView>
    </Ring>
  );
}

interface ClockProps {
  /** Seconds. */
  startTime: number;
  onFinish: () => void;
}

/** Counts down from its first showing; a new `key` starts it anew. */
export function Clock({ startTime, onFinish }: ClockProps) {
  const { remaining = 0 } = useCountdown(startTime, onFinish);
  return <ClockFace remaining={remaining} duration={startTime} />;
}
