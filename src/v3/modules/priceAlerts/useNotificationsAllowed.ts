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
    const ask = () => {
      requestNotificationPermission().then(setAllowed, () => setAllowed(false));
    };
    ask();
    const listener = AppState.addEventListener('change', (state) => state === 'active' && ask());
    return () => listener.remove();
  }, []);
  return isAllowed;
}
