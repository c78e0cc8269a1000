import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import type { StepPageProps } from '@/components/ProgressSteps';
import { IllustratedStep } from '../../components/IllustratedStep';

/** Step that explains what the PIN is for. */
export function WelcomePin({ onPressNext }: StepPageProps) {
  const { t } = useTranslation();
  useEffect(() => {
    logEvent(viewEvent('view_first_login_pin'));
  }, []);

  const handleContinue = () => {
    onPressNext();
    logEvent(actionEvent('select_first_login_pin_continue'));
  };

  return (
    <IllustratedStep
      illustration="IllustrationAccessZeltoCode"
      size={220}
      title={t('generate_pin_title')}
      textKeys={['generate_pin_subtitle']}
      buttonTitle={t('generate_pin')}
      primaryButtonTestId="btn-configure-pin"
      onPressNext={handleContinue}
    />
  );
}
