import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, VIEW_SIGNUP_PASSWORD } from '@/app/shared/analyticsEvents';
import type { StepPageProps } from '@/components/ProgressSteps';
import { Step } from '@/components/Step';
import { useAppDispatch } from '@/store/useAppDispatch';
import { NewPasswordInput } from '../../components/password/NewPasswordInput';
import { isValidPassword } from '../../services/passwordRules';
import { saveData } from '../../services/registerActions';

/** Step of the sign-up that asks for a password. */
export function PasswordStep({ onPressNext }: StepPageProps) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const [password, setPassword] = useState('');
  const isValid = isValidPassword(password);

  useEffect(() => {
    logEvent(VIEW_SIGNUP_PASSWORD);
  }, []);

  const handleContinue = () => {
    logEvent(actionEvent('select_signup_password_continue'));
    dispatch(saveData({ password }));
    if (isValid) onPressNext();
  };

  return (
    <Step
      title={t('enter_the_password')}
      buttonTitle={t('continue')}
      buttonDisabled={!isValid}
      onPressNext={handleContinue}
      primaryButtonTestId="register-password-next-button"
    >
      <NewPasswordInput password={password} onChangePassword={setPassword} onSubmitEditing={handleContinue} />
    </Step>
  );
}
