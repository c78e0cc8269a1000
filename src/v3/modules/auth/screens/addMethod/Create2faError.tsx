import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { logEvent } from '@/app/shared/analytics';
import { viewEvent } from '@/app/shared/analyticsEvents';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { Layout } from '@/components/Layout';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';
import { IllustratedStep } from '../../components/IllustratedStep';

const openHome = () => navigationService.navigate('BottomTabNavigator');
const openMethods = () => navigationService.navigate('ListMethods2fa');

/** Screen shown if a second factor couldn't be added: nothing has changed, and the customer can try again. */
export default function Create2faError() {
  const { t } = useTranslation();
  const method = useRouteParams('Create2faError')?.method;

  useBackKeyOverride(openMethods);
  useEffect(() => {
    logEvent(viewEvent('view_2fa_error', { method }));
  }, [method]);

  return (
    <Layout showBack={false}>
      <IllustratedStep
        illustration="IllustrationError"
        size={150}
        title={t('create_2fa_error_title')}
        textKeys={['create_2fa_error_subtitle']}
        buttonTitle={t('create_2fa_error_button_primary')}
        onPressNext={openMethods}
        outlineButtonTitle={t('create_2fa_error_button_secondary')}
        outlineButtonPress={openHome}
      />
    </Layout>
  );
}
