import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { EmailSent } from '@/components/identity/EmailSent';
import { store } from '@/store/store';
import { waitingCredentials } from '../../services/credentials';
import { useAbandonLogin } from '../../services/useAbandonLogin';

/** Tells that the link of a held-back login is in the mailbox. */
export default function VerifyDevice() {
  const { t } = useTranslation();
  // It is told for longer than the link counts.
  const [email] = useState(() => waitingCredentials(store.getState().login)?.username ?? '');
  const abandon = useAbandonLogin();
  return (
    <EmailSent
      t={t}
      email={email}
      subtitle={t('email_verify_subtitle')}
      hint={t('email_verify_open_here')}
      onBackPress={abandon}
    />
  );
}
