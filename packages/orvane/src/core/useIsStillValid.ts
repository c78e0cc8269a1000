import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

/**
 * Whether data that was loaded at `loadedAt` is still valid, which it is for `maxAge` milliseconds. The
 * component renders again when that time is over, so that the customer can't agree to an outdated fee or
 * price.
 */
export function useIsStillValid(loadedAt: number, maxAge: number): boolean {
  /** The `loadedAt` of the data that has expired. Newer data has another one, so it is valid at once. */
  const [expiredLoadedAt, setExpiredLoadedAt] = useState<number>();
  useEffect(() => {
    const expiresAt = loadedAt + maxAge;
    const checkExpiry = () => {
      if (Date.now() >= expiresAt) setExpiredLoadedAt(loadedAt);
    };
    const timer = setTimeout(checkExpiry, Math.max(0, expiresAt - Date.now()));
    // Timers stop while the phone sleeps, so the time is checked again when the application comes back.
    const subscription = AppState.addEventListener('change', checkExpiry);
    return () => {
      clearTimeout(timer);
      subscription.remove();
    };
  }, [loadedAt, maxAge]);
  return expiredLoadedAt !== loadedAt;
}
