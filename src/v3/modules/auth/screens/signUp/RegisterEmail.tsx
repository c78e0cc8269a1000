import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { isHomeInStack, navigationService } from '@/app/shared/navigation';
import { parseEmail } from '@/lib/core/emails';
import { sessionRecording } from '@/platform/sessionRecording';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { EmailField } from '../../components/EmailField';
import { FormPage } from '../../components/FormPage';
import { saveData } from '../../services/registerActions';

/** First screen of the sign-up, which asks for the e-mail address. */
export default function RegisterEmail() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const storedEmail = useSelector((state: RootState) => state.register.stored.username);
  const [email, setEmail] = useState(storedEmail);
  const address = parseEmail(email);

  useEffect(() => {
    // The home screen isn't recorded. If this screen is opened over it, no recording starts, because it would
    // continue after the customer goes back.
    if (!isHomeInStack()) sessionRecording.startRecording();
    logEvent(viewEvent('view_signup_email'));
  }, []);

  const handleContinue = () => {
    if (!address) return;
    logEvent(actionEvent('select_signup_email_continue'));
    dispatch(saveData({ username: address }));
    navigationService.navigate('Register');
  };

  return (
    <FormPage
      title={t('open_your_account_it_is_free')}
      buttonText={t('continue')}
      canContinue={address !== undefined}
      onContinue={handleContinue}
      buttonTestId="register-email-next-button"
    >
      <EmailField email={email} onChange={setEmail} onSubmit={handleContinue} />
    </FormPage>
  );
}
