import { useFocusEffect } from '@react-navigation/native';
import { Keyboard } from 'react-native';
import { returnToAccount } from '@/app/shared/enterHome';
import { navigationService } from '@/app/shared/navigation';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';
import { store } from '@/store/store';
import { logout } from './logout';

/**
 * For the screens that tell the customer to open a login e-mail. Keeps the keyboard closed, because nothing
 * is typed there. Returns a function that cancels the login and leaves the screen; a customer who was signed
 * in before stays signed in.
 */
export function useAbandonLogin(): () => void {
  const abandon = async () => {
    if (returnToAccount()) return;
    await store.dispatch(logout(true));
    navigationService.navigateAndReset('Onboarding');
  };
  useBackKeyOverride(abandon);
  useFocusEffect(() => {
    Keyboard.dismiss();
    const listener = Keyboard.addListener('keyboardDidShow', Keyboard.dismiss);
    return () => listener.remove();
  });
  return abandon;
}
