import { EventsManager } from '@/app/shared/analyticsNamedEvents';
import { getRouteKeyBelowLock, navigationService } from '@/app/shared/navigation';
import { pushAlert } from '@/app/shared/pushAlert';
import { i18n } from '@/i18n/i18n';
import { store } from '@/store/store';
import {
  NewPasswordStep,
  OldPasswordStep,
  RepeatPasswordStep,
} from '../../components/password/PasswordStepPages';
import { PasswordSteps } from '../../components/password/PasswordSteps';
import { logout } from '../../services/logout';
import { changePassword, type PasswordData } from '../../services/passwordActions';

const STEPS = [OldPasswordStep, NewPasswordStep, RepeatPasswordStep];

async function handleFinish(data: PasswordData): Promise<void> {
  const screenKey = getRouteKeyBelowLock() ?? '';
  const outcome = await store.dispatch(changePassword(data));
  if (outcome.status === 'skipped') return;
  if (outcome.status !== 'done') {
    navigationService.close([screenKey]);
    // The customer has already been told about the lost response.
    if (outcome.status === 'unknown') return;
    pushAlert(
      i18n.t('settings_change_password_fail_title'),
      'ALERT_TYPE_ERROR',
      i18n.t('settings_change_password_fail_message'),
      [{ text: i18n.t('settings_change_password_fail_button'), style: 'cancel' }],
    );
    return;
  }

  EventsManager.getEvents()?.change_password(store.getState().account.data.username);
  navigationService.navigateAndReset('Login', { resetPassword: true });
  await store.dispatch(logout(true));
}

/** Screen where a signed-in customer changes the password and then has to log in with it. */
export default function ChangePasswordSteps() {
  return <PasswordSteps steps={STEPS} onFinish={handleFinish} />;
}
