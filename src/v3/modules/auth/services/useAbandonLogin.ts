import { useFocusEffect } from '@react-navigation/native';
import { Keyboard } from 'react-native';
import { returnToAccount } from '@/app/shared/enterHome';
import { navigationService } from '@/app/shared/navigation';
import { useSwallowedBack } from '@/components/useSwallowedBack';
import { store } from '@/store/store';
import { logout } from './logout';

/**
 * For the notices of a login that waits for an e-mail: nothing is typed there, and leaving gives the login up. Whoever
 * was signed in before it stays so.
 */
export function useAbandonLogin(): () => void {
  const abandon = async () => {
    if (returnToAccount()) return;
    await store.dispatch(logout(true));
    navigationService.navigateAndReset('Onboarding');
  };
  useSwallowedBack(abandon);
  useFocusEffect(() => {
    Keyboard.dismiss();
    const listener = Keyboard.addListener('keyboardDidShow', Keyboard.dismiss);
    return () => listener.remove();
  });
  return abandon;
}
