import { TextView, useTheme } from '@zelto/norvela';
import { useCountdown } from '../amount/useCountdown';
import { ProgressRing } from './ProgressRing';

interface ClockFaceProps {
  /** In seconds. */
  remaining: number;
  /** In seconds. */
  duration: number;
}

/** Ring with the remaining seconds. It empties as they pass. */
export function ClockFace({ remaining, duration }: ClockFaceProps) {
  const { theme } = useTheme();
  const percentage = duration === 0 ? 0 : (100 * remaining) / duration;
  return (
    <ProgressRing
      diameter={40}
      strokeWidth={3}
      color={theme.textColor.primary}
      trackColor={theme.stroke.neutralLighter}
      progress={percentage}
    >
      <TextView fontSize="SubheadlineM" textColor="neutralDark" nativeProps={{ role: 'timer' }}>
        {remaining}
      </TextView>
    </ProgressRing>
  );
}

interface ClockProps {
  /** Length of the countdown, in seconds. */
  startTime: number;
  onFinish: () => void;
}

/** Countdown that starts when it is mounted. A new `key` restarts it. */
export function Clock({ startTime, onFinish }: ClockProps) {
  const { remaining = 0 } = useCountdown(startTime, onFinish);
  return <ClockFace remaining={remaining} duration={startTime} />;
}
