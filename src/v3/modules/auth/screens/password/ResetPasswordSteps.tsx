import { leavePublicScreen } from '@/app/shared/enterHome';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { useHideFromRecording } from '@/app/shared/useHideFromRecording';
import { resetPaswordConstants } from '@/store/constants/resetPaswordConstants';
import { store } from '@/store/store';
import { NewPasswordStep, RepeatPasswordStep } from '../../components/password/PasswordStepPages';
import { PasswordSteps } from '../../components/password/PasswordSteps';
import { logout } from '../../services/logout';
import { type PasswordData, resetPassword } from '../../services/passwordActions';

const STEPS = [NewPasswordStep, RepeatPasswordStep];

/** Screen opened by the link in the password-recovery e-mail. It asks for the new password. */
export default function ResetPasswordSteps() {
  useHideFromRecording();
  // The link may end with a slash.
  const uuid = useRouteParams('ResetPasswordSteps')?.uuid?.replace('/', '') ?? '';

  const handleFinish = async (data: PasswordData) => {
    const outcome = await store.dispatch(resetPassword(uuid, data));
    if (outcome?.type !== resetPaswordConstants.RESET_PASSWORD_SUCCESS_GET) {
      leavePublicScreen('Login');
      return;
    }
    navigationService.navigateAndReset('Login', { resetPassword: true });
    // The login that the PIN unlocks still has the old password, so it is deleted.
    await store.dispatch(logout(true));
  };

  return <PasswordSteps steps={STEPS} onFinish={handleFinish} />;
}
