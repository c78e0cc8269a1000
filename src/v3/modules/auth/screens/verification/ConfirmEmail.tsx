import { useEffect } from 'react';
import { setRedirectUserTo } from '@/api/actions/userActions';
import { returnToAccount } from '@/app/shared/enterHome';
import { homeStands, navigationService, useLeave, useRouteParams } from '@/app/shared/navigation';
import { LoadingScreen } from '@/app/shared/screens/LoadingScreen';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import { registerConstants } from '@/store/constants/registerConstants';
import { store } from '@/store/store';
import { confirmEmail } from '../../services/registerActions';

async function confirm(goBack: () => void, key: string): Promise<void> {
  const outcome = await store.dispatch(confirmEmail(key));
  const emailConfirmed = outcome?.type === registerConstants.CONFIRM_EMAIL_SUCCESS;
  store.dispatch(setRedirectUserTo(null));
  if (!emailConfirmed) showToast(i18n.t('alert_500_error'));
  // An old mail may find a customer here, who may have gone on.
  if (homeStands()) goBack();
  else if (!returnToAccount()) navigationService.navigateAndReset('Login', { emailConfirmed });
}

/** Where the link of the sign-up e-mail arrives. */
export default function ConfirmEmail() {
  const key = useRouteParams('ConfirmEmail')?.key ?? '';
  const goBack = useLeave();
  useEffect(() => {
    confirm(goBack, key);
  }, [goBack, key]);
  return <LoadingScreen />;
}
