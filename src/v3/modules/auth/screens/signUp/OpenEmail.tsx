import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { leavePublicScreen } from '@/app/shared/enterHome';
import { EmailSent } from '@/components/identity/EmailSent';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { resendEmail } from '../../services/registerActions';

const leave = () => leavePublicScreen();
const trackOption = (option: string) =>
  logEvent(actionEvent('select_access_signup_option', { step: 'verify_email', option }));

/**
 * Screen shown after the sign-up: the account exists, but its e-mail address must be confirmed. The customer
 * can't go back into the sign-up.
 */
export default function OpenEmail() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const email = useSelector((state: RootState) => state.register.stored.username);
  useBackKeyOverride(leave);
  useEffect(() => {
    logEvent(viewEvent('view_signup_verify_email'));
  }, []);

  const handleResend = () => {
    trackOption('button_not_receive_email');
    return dispatch(resendEmail(email));
  };

  return (
    <EmailSent
      t={t}
      email={email}
      subtitle={t('your_account_is_almost_ready')}
      onBackPress={leave}
      onTouchOpenMail={() => trackOption('button_open_email')}
      resend
      onPressResend={handleResend}
    />
  );
}
