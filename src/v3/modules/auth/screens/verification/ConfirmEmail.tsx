import { useEffect } from 'react';
import { setRedirectUserTo } from '@/api/actions/userActions';
import { returnToAccount } from '@/app/shared/enterHome';
import { isHomeInStack, navigationService, useCloseScreen, useRouteParams } from '@/app/shared/navigation';
import { LoadingScreen } from '@/app/shared/screens/LoadingScreen';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { registerConstants } from '@/store/constants/registerConstants';
import { store } from '@/store/store';
import { confirmEmail } from '../../services/registerActions';

/** Confirms the address, tells the customer if that fails, and leaves this screen. */
async function confirmAddress(closeScreen: () => void, key: string): Promise<void> {
  const outcome = await store.dispatch(confirmEmail(key));
  const emailConfirmed = outcome?.type === registerConstants.CONFIRM_EMAIL_SUCCESS;
  store.dispatch(setRedirectUserTo(null));
  if (!emailConfirmed) showToast(i18n.t('alert_500_error'));
  // A signed-in customer may open an old e-mail. Only this screen closes then, because they may have opened
  // another one in the meantime.
  if (isHomeInStack()) closeScreen();
  else if (!returnToAccount()) navigationService.navigateAndReset('Login', { emailConfirmed });
}

/** Screen opened by the link in the sign-up e-mail. It confirms the address. */
export default function ConfirmEmail() {
  const key = useRouteParams('ConfirmEmail')?.key ?? '';
  const closeScreen = useCloseScreen();
  useEffect(() => {
    confirmAddress(closeScreen, key);
  }, [closeScreen, key]);
  return <LoadingScreen />;
}
