import { TextView, useTheme } from '@zelto/norvela';
import { useEffect, useEffectEvent, useState } from 'react';
import { Ring } from './Ring';

interface ClockProps {
  /** Seconds. */
  startTime: number;
  onFinish: () => void;
}

/** Counts down from its first showing; a new `key` starts it anew. */
export function Clock({ startTime, onFinish }: ClockProps) {
  const { theme } = useTheme();
  const [value, setValue] = useState(startTime);
  const finish = useEffectEvent(onFinish);

  useEffect(() => {
    // Timers stand still while the application is in the background; the service's patience doesn't.
    const end = Date.now() + startTime * 1000;
    const timer = setInterval(() => {
      const left = Math.max(0, Math.ceil((end - Date.now()) / 1000));
      setValue(left);
      if (left > 0) return;
      clearInterval(timer);
      finish();
    }, 1000);
    return () => clearInterval(timer);
  }, [startTime]);

  return (
    <Ring
      diameter={40}
      strokeWidth={3}
      color={theme.textColor.primary}
      trackColor={theme.stroke.neutralLighter}
      progress={(100 * value) / startTime}
    >
      <TextView fontSize="SubheadlineM" textColor="neutralDark" nativeProps={{ role: 'timer' }}>
        {value}
      </TextView>
    </Ring>
  );
}
