import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { EmailSent } from '@/components/identity/EmailSent';
import type { RootState } from '@/store/rootReducer';
import { waitingCredentials } from '../../services/credentials';
import { useAbandonLogin } from '../../services/useAbandonLogin';

/** Tells that the link of a held-back login is in the mailbox. */
export default function VerifyDevice() {
  const { t } = useTranslation();
  const email = useSelector((state: RootState) => waitingCredentials(state.login)?.username ?? '');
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
