import { useTranslation } from 'react-i18next';
import { navigationService } from '@/app/shared/navigation';
import { Layout } from '@/components/Layout';
import { IllustratedStep } from '../../components/IllustratedStep';

/** First screen of a PIN change. The application is already unlocked, so it doesn't ask for the old PIN. */
export default function ModifyPin() {
  const { t } = useTranslation();
  return (
    <Layout showBack={false} displayAsView>
      <IllustratedStep
        illustration="IllustrationAccessPin"
        size={220}
        title={t('modify_your_pin')}
        textKeys={['modify_your_pin_description']}
        buttonTitle={t('modify_your_pin_button')}
        primaryButtonTestId="modify-your-pin-button"
        onPressNext={() => navigationService.navigate('TypeNewPin')}
      />
    </Layout>
  );
}
