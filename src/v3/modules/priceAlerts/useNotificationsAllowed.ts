import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { askForNotifications } from '@/platform/pushPermission';

/** Whether a message can reach the customer. Asked again on each return, since only the system's settings change it. */
export function useNotificationsAllowed(): boolean {
  const [isAllowed, setAllowed] = useState(true);
  useEffect(() => {
    const ask = () => {
      askForNotifications().then(setAllowed, () => setAllowed(false));
    };
    ask();
    const listener = AppState.addEventListener('change', (state) => state === 'active' && ask());
    return () => listener.remove();
  }, []);
  return isAllowed;
}
