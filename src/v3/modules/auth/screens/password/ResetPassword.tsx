import { useExclusivePress } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard } from 'react-native';
import { navigationService } from '@/app/shared/navigation';
import { getEmailFieldState, parseEmail } from '@/lib/core/emails';
import { resetPaswordConstants } from '@/store/constants/resetPaswordConstants';
import { useAppDispatch } from '@/store/useAppDispatch';
import { EmailField } from '../../components/EmailField';
import { FormPage } from '../../components/FormPage';
import { generateRecoverPassword } from '../../services/passwordActions';

/** Screen that asks for the e-mail address to which the link for a new password is sent. */
export default function ResetPassword() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const [email, setEmail] = useState('');
  const [isSending, setSending] = useState(false);
  const address = parseEmail(email);

  const { run: handleSend } = useExclusivePress(async () => {
    if (!address) return;
    Keyboard.dismiss();
    setSending(true);
    const outcome = await dispatch(generateRecoverPassword(address));
    setSending(false);
    // After a failure the customer has been told the reason and stays here, with the address as typed.
    if (outcome?.type === resetPaswordConstants.GENERATE_RESET_PASSWORD_SUCCESS_GET)
      navigationService.navigate('ResetPasswordCheckEmail');
  });

  return (
    <FormPage
      title={t('recover_password')}
      buttonText={t('send')}
      canContinue={address !== undefined}
      onContinue={handleSend}
      buttonTestId="send"
      isBusy={isSending}
      showBack
    >
      <EmailField
        email={email}
        inputState={getEmailFieldState(email, t('email_invalid'))}
        onChange={setEmail}
        onSubmit={handleSend}
      />
    </FormPage>
  );
}
