import { Input, NorvelaButton } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { Layout } from '@/components/Layout';
import { isValidEmail } from '@/lib/core/appHelpers';
import { sessionRecording } from '@/platform/sessionRecording';
import type { RootState } from '@/store/rootReducer';
import { saveData } from '../../services/registerActions';

/** The address of the new account. A friend's code waits here until the account is made. */
export default function RegisterEmail() {
  const { t } = useTranslation();
  const dispatch = useDispatch();
  const referralCode = useRouteParams('RegisterEmail')?.referralCode;
  const [email, setEmail] = useState(useSelector((state: RootState) => state.register.stored.username));
  const isValid = isValidEmail(email.trim());
  useEffect(() => {
    sessionRecording.startRecording();
    logEvent(viewEvent('view_signup_email'));
  }, []);

  const proceed = () => {
    if (!isValid) return;
    logEvent(actionEvent('select_signup_email_continue'));
    dispatch(saveData({ username: email.trim() }));
    navigationService.navigate('Register', { referralCode });
  };
  return (
    <Layout
      showBack={false}
      title={t('open_your_account_it_is_free')}
      bottomComponent={
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('continue')}
          disabled={!isValid}
          onPress={proceed}
          testID="register-email-next-button"
        />
      }
    >
      <Input
        label={t('email')}
        testID="input-email"
        onChangeText={setEmail}
        style={{ width: '100%' }}
        textInputProps={{
          value: email,
          keyboardType: 'email-address',
          autoComplete: 'email',
          autoCorrect: false,
          autoFocus: true,
          returnKeyType: 'next',
          submitBehavior: 'submit',
          onSubmitEditing: proceed,
        }}
      />
    </Layout>
  );
}
