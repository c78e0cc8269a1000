import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { EmailSent } from '@/components/identity/EmailSent';
import { store } from '@/store/store';
import { getPendingCredentials } from '../../services/credentials';
import { useAbandonLogin } from '../../services/useAbandonLogin';

/** Screen that tells the customer to open the link that was e-mailed for the login. */
export default function VerifyDevice() {
  const { t } = useTranslation();
  // Read only once: the login is deleted when its link expires, and this screen may stay open for longer.
  const [email] = useState(() => getPendingCredentials(store.getState().login)?.username ?? '');
  const abandonLogin = useAbandonLogin();
  return <EmailSent t={t} email={email} subtitle={t('email_verify_subtitle')} onBackPress={abandonLogin} />;
}
