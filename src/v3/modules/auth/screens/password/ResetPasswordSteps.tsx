import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { resetPaswordConstants } from '@/store/constants/resetPaswordConstants';
import { store } from '@/store/store';
import { NewPasswordStep, RepeatPasswordStep } from '../../components/password/PasswordStepPages';
import { PasswordSteps } from '../../components/password/PasswordSteps';
import { type PasswordData, resetPassword } from '../../services/passwordActions';

const STEPS = [NewPasswordStep, RepeatPasswordStep];

/** Where the link of the recovery e-mail arrives. */
export default function ResetPasswordSteps() {
  const uuid = useRouteParams('ResetPasswordSteps')?.uuid?.replace('/', '') ?? '';

  const finish = async (data: PasswordData) => {
    const outcome = await store.dispatch(resetPassword(uuid, data));
    const isChanged = outcome?.type === resetPaswordConstants.RESET_PASSWORD_SUCCESS_GET;
    navigationService.navigate('Login', isChanged ? { resetPassword: true } : undefined);
  };
  return <PasswordSteps steps={STEPS} onFinish={finish} />;
}
