import { useRoute } from '@react-navigation/native';
import { Loader } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { navigationService } from '@/app/shared/navigation';
import { Layout } from '@/components/Layout';
import { settings } from '@/settings';
import { IllustratedStep } from '../../components/IllustratedStep';
import { OtherGeneratorWarning } from '../../components/secondFactor/OtherGeneratorWarning';
import { methodPages } from '../../services/secondFactor/methodPages';
import type { MethodType } from '../../services/secondFactor/methodTypes';
import { start2faSetup } from './start2faSetup';

const KIND_OF_ROUTE: Record<string, MethodType> = {
  Create2faSmsIntro: 'sms',
  Create2faGeneratorIntro: 'generator',
  Create2faZeltoGeneratorIntro: 'app',
  Create2faPushIntro: 'push',
};

/** Screen that explains a kind of second factor, given by the route's name, before the customer adds one. */
export default function Create2faIntro() {
  const { t } = useTranslation();
  const route = useRoute();
  const kind = KIND_OF_ROUTE[route.name] ?? 'sms';
  const { event, titleKey, intro } = methodPages[kind];
  const [isBusy, setBusy] = useState(false);

  useEffect(() => {
    logEvent(viewEvent(`view_2fa_${event}`));
  }, [event]);

  const handleStart = async () => {
    logEvent(actionEvent(`select_2fa_${event}_continue`));
    setBusy(true);
    await start2faSetup(kind);
    setBusy(false);
  };
  const handleHelp = () => {
    navigationService.navigate('Content', { uri: settings.pages.help, title: '' });
    logEvent(actionEvent(`select_2fa_${event}_more`));
  };

  if (isBusy) return <Loader />;
  return (
    <Layout showBack={false}>
      <IllustratedStep
        illustration={intro.illustration}
        size={intro.size}
        title={t(titleKey)}
        textKeys={intro.textKeys}
        stepTextKeys={intro.stepTextKeys}
        buttonTitle={t(intro.buttonKey)}
        primaryButtonTestId="btn-create-method"
        onPressNext={handleStart}
        outlineButtonTitle={t('create_2fa_button_more')}
        outlineButtonPress={handleHelp}
      >
        {kind === 'app' && <OtherGeneratorWarning />}
      </IllustratedStep>
    </Layout>
  );
}
