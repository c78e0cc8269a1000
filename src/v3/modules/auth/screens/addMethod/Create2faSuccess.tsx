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

/** Screen that tells the customer that the new second factor is active. */
export default function Create2faSuccess() {
  const { t } = useTranslation();
  const { method } = useRouteParams('Create2faSuccess');

  useBackKeyOverride(openMethods);
  useEffect(() => {
    logEvent(viewEvent('view_2fa_success', { method: method.method }));
  }, [method.method]);

  return (
    <Layout showBack={false}>
      <IllustratedStep
        illustration="IllustrationSuccess"
        size={150}
        title={t('create_2fa_success_title')}
        textKeys={['create_2fa_success_text', 'create_2fa_success_subtitle']}
        buttonTitle={t('create_2fa_success_button_primary')}
        onPressNext={openHome}
        outlineButtonTitle={t('create_2fa_success_button_secondary')}
        outlineButtonPress={openMethods}
      />
    </Layout>
  );
}
