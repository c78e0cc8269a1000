import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { EmailSent } from '@/components/identity/EmailSent';
import type { RootState } from '@/store/rootReducer';

/** Screen that tells the customer that the link for a new password was sent. */
export default function ResetPasswordCheckEmail() {
  const { t } = useTranslation();
  const email = useSelector((state: RootState) => state.reset_password.stored.email);
  return (
    <EmailSent
      t={t}
      email={email}
      subtitle={t('reset_password_check_email')}
      onBackPress={() => navigationService.navigate('ResetPassword')}
    />
  );
}
