import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { requestNotificationPermission } from '@/platform/pushPermission';

/**
 * Whether push notifications are allowed. If they aren't, asks for the permission at once and, after a
 * refusal, once more. Asks again each time the application becomes active, because the customer may have
 * changed it in the system settings.
 */
export function useNotificationsAllowed(): boolean {
  const [isAllowed, setAllowed] = useState(true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a refusal may be a slip, so it asks once more
  useEffect(() => {
    const checkPermission = () => {
      requestNotificationPermission().then(setAllowed, () => setAllowed(false));
    };
    checkPermission();
    const listener = AppState.addEventListener('change', (state) => {
      if (state === 'active') checkPermission();
    });
    return () => listener.remove();
  }, [isAllowed]);
  return isAllowed;
}
