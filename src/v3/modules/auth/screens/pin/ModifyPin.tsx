import { useTranslation } from 'react-i18next';
import { navigationService } from '@/app/shared/navigation';
import { Layout } from '@/components/Layout';
import { IllustratedStep } from '../../components/IllustratedStep';

/** The way to a new PIN. It lies behind the unlock, so the old one isn't asked again. */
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
