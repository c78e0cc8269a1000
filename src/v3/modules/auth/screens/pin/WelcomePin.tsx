import { NorvelaSvg } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import type { StepPageProps } from '@/components/ProgressSteps';
import { Step } from '@/components/Step';

export function WelcomePin({ onPressNext }: StepPageProps) {
  const { t } = useTranslation();
  useEffect(() => {
    logEvent(viewEvent('view_first_login_pin'));
  }, []);
  return (
    <Step
      asset={<NorvelaSvg name="IllustrationAccessZeltoCode" width={220} height={220} />}
      title={t('generate_pin_title')}
      subtitle={t('generate_pin_subtitle')}
      buttonTitle={t('generate_pin')}
      primaryButtonTestId="btn-configure-pin"
      onPressNext={() => {
        onPressNext();
        logEvent(actionEvent('select_first_login_pin_continue'));
      }}
    />
  );
}
