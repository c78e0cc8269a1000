import { Input, Loader, NorvelaButton } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { Layout } from '@/components/Layout';
import { validateEmail } from '@/lib/core/validators';
import { resetPaswordConstants } from '@/store/constants/resetPaswordConstants';
import type { AppDispatch } from '@/store/store';
import { generateRecoverPassword } from '../../services/passwordActions';

/** Asks where the link to a new password should go. */
export default function ResetPassword() {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const [email, setEmail] = useState('');
  const [sending, setSending] = useState(false);
  const isValid = !validateEmail(email.trim(), 'email_invalid');

  const send = async () => {
    if (!isValid || sending) return;
    Keyboard.dismiss();
    setSending(true);
    const outcome = await dispatch(generateRecoverPassword(email.trim()));
    setSending(false);
    // After a failure the user has been told why, and finds his address as he typed it.
    if (outcome?.type === resetPaswordConstants.GENERATE_RESET_PASSWORD_SUCCESS_GET)
      navigationService.navigate('ResetPasswordCheckEmail');
  };

  if (sending) return <Loader />;
  return (
    <Layout
      title={t('recover_password')}
      bottomComponent={
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('send')}
          disabled={!isValid}
          onPress={send}
          testID="send"
        />
      }
    >
      <Input
        label={t('email')}
        testID="input-email"
        inputState={email && !isValid ? { type: 'Error', text: t('email_invalid') } : undefined}
        onChangeText={setEmail}
        style={{ width: '100%' }}
        textInputProps={{
          value: email,
          keyboardType: 'email-address',
          autoComplete: 'email',
          autoCorrect: false,
          returnKeyType: 'done',
          submitBehavior: 'submit',
          onSubmitEditing: send,
        }}
      />
    </Layout>
  );
}
