import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

/**
 * Whether data that was loaded at `loadedAt` is still valid, which it is for `maxAge` milliseconds. The
 * component renders again when that time is over, so that the customer can't agree to an outdated fee or
 * price.
 */
export function useIsStillValid(loadedAt: number, maxAge: number): boolean {
  const [expiredLoad, setExpiredLoad] = useState<number>();
  useEffect(() => {
    const checkAge = () => {
      if (Date.now() >= loadedAt + maxAge) setExpiredLoad(loadedAt);
    };
    const timer = setTimeout(checkAge, Math.max(0, loadedAt + maxAge - Date.now()));
    // Timers stop while the phone sleeps, so the time is checked again when the application comes back.
    const subscription = AppState.addEventListener('change', checkAge);
    return () => {
      clearTimeout(timer);
      subscription.remove();
    };
  }, [loadedAt, maxAge]);
  return expiredLoad !== loadedAt;
}
