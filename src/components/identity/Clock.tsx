import { TextView, useTheme } from '@zelto/norvela';
import { useCountdown } from '../amount/useCountdown';
import { Ring } from './Ring';

interface ClockProps {
  /** Seconds. */
  startTime: number;
  onFinish: () => void;
}

/** Counts down from its first showing; a new `key` starts it anew. */
export function Clock({ startTime, onFinish }: ClockProps) {
  const { theme } = useTheme();
  const { remaining = 0 } = useCountdown(startTime, onFinish);
  return (
    <Ring
      diameter={40}
      strokeWidth={3}
      color={theme.textColor.primary}
      trackColor={theme.stroke.neutralLighter}
      progress={(100 * remaining) / startTime}
    >
      <TextView fontSize="SubheadlineM" textColor="neutralDark" nativeProps={{ role: 'timer' }}>
        {remaining}
      </TextView>
    </Ring>
  );
}
