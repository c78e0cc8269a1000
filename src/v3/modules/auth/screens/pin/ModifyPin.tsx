import { NorvelaSvg } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { navigationService } from '@/app/shared/navigation';
import { Layout } from '@/components/Layout';
import { Step } from '@/components/Step';

/** The way to a new PIN. It lies behind the unlock, so the old one isn't asked again. */
export default function ModifyPin() {
  const { t } = useTranslation();
  return (
    <Layout showBack={false} displayAsView>
      <Step
        asset={<NorvelaSvg name="IllustrationAccessPin" width={220} height={220} />}
        title={t('modify_your_pin')}
        subtitle={t('modify_your_pin_description')}
        buttonTitle={t('modify_your_pin_button')}
        primaryButtonTestId="modify-your-pin-button"
        onPressNext={() => navigationService.navigate('TypeNewPin')}
      />
    </Layout>
  );
}
