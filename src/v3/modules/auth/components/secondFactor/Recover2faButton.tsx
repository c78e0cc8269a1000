import { NorvelaButton } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { navigationService } from '@/app/shared/navigation';

/** Button for customers who have lost their second factor. Opens the screen on which it can be reset. */
export function Recover2faButton({ variant = 'TEXT_LINK' }: { variant?: 'TEXT_LINK' | 'SECONDARY' }) {
  const { t } = useTranslation();

  const handlePress = () => {
    logEvent(actionEvent('select_login_2fa_reset'));
    navigationService.navigate('Reset2faFeedBack');
  };

  return (
    <NorvelaButton
      buttonType={variant}
      buttonSize="LARGE"
      text={t('recover_second_factor')}
      onPress={handlePress}
    />
  );
}
