import { useFocusEffect } from '@react-navigation/native';
import { Keyboard } from 'react-native';
import { returnToAccount } from '@/app/shared/enterHome';
import { navigationService } from '@/app/shared/navigation';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';
import { store } from '@/store/store';
import { logout } from './logout';

/**
 * For the screens that tell the customer to open a login e-mail. Returns a function that cancels the login
 * and leaves the screen. A customer who was signed in before stays signed in. A login that was started with
 * the PIN isn't cancelled: the link in its e-mail can still complete it, and the PIN is then asked for again.
 */
export function useAbandonLogin(): () => void {
  const abandonLogin = async () => {
    if (returnToAccount()) return;
    await store.dispatch(logout(true));
    navigationService.navigateAndReset('Onboarding');
  };
  useBackKeyOverride(abandonLogin);

  // Keeps the keyboard closed, because nothing is typed on these screens.
  useFocusEffect(() => {
    Keyboard.dismiss();
    const subscription = Keyboard.addListener('keyboardDidShow', Keyboard.dismiss);
    return () => subscription.remove();
  });

  return abandonLogin;
}
