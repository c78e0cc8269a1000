import { NorvelaSvg, Spacing } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { logEvent } from '@/app/shared/analytics';
import { viewEvent } from '@/app/shared/analyticsEvents';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { Layout } from '@/components/Layout';
import { Step } from '@/components/Step';
import { MethodTexts } from '../../components/secondFactor/MethodTexts';

const toHome = () => navigationService.navigate('BottomTabNavigator');
const toMethods = () => navigationService.navigate('ListMethods2fa');

/** A second factor was added, and works. */
export default function Create2faSuccess() {
  const { t } = useTranslation();
  const { method } = useRouteParams('Create2faSuccess');
  useEffect(() => {
    logEvent(viewEvent('view_2fa_success', { method: method.method }));
  }, [method.method]);
  return (
    <Layout showBack={false}>
      <Step
        style={{ paddingTop: Spacing.space36V }}
        asset={<NorvelaSvg name="IllustrationSuccess" width={150} height={150} />}
        title={t('create_2fa_success_title')}
        buttonTitle={t('create_2fa_success_button_primary')}
        onPressNext={toHome}
        outlineButtonTitle={t('create_2fa_success_button_secondary')}
        outlineButtonPress={toMethods}
      >
        <MethodTexts keys={['create_2fa_success_text', 'create_2fa_success_subtitle']} />
      </Step>
    </Layout>
  );
}
