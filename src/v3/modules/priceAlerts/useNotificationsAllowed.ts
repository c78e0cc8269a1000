import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { requestNotificationPermission } from '@/platform/pushPermission';

/**
 * Whether push notifications are allowed. Checked each time the application becomes active, because only the
 * system settings can change the permission.
 */
export function useNotificationsAllowed(): boolean {
  const [isAllowed, setAllowed] = useState(true);
  useEffect(() => {
    const checkPermission = () => {
      requestNotificationPermission().then(setAllowed, () => setAllowed(false));
    };
    checkPermission();
    const listener = AppState.addEventListener('change', (state) => {
      if (state === 'active') checkPermission();
    });
    return () => listener.remove();
  }, []);
  return isAllowed;
}
