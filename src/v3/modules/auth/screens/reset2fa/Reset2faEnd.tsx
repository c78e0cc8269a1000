import { Alert, NorvelaSvg, Spacing } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Layout } from '@/components/Layout';
import { Step } from '@/components/Step';
import { useSwallowedBack } from '@/components/useSwallowedBack';
import { leaveRecovery } from '../../services/reset2fa';

const leave = () => leaveRecovery('Onboarding');

/** Somebody looks at the video now; an e-mail tells how it ends. */
export default function Reset2faEnd() {
  const { t } = useTranslation();
  useSwallowedBack(leave);
  return (
    <Layout showBack={false}>
      <Step
        style={{ paddingTop: Spacing.space36V }}
        asset={<NorvelaSvg name="IllustrationSuccess" width={150} height={150} />}
        title={t('reset2faEnd_title')}
        subtitle={t('reset2faEnd_description')}
        buttonTitle={t('reset2fa_button')}
        primaryButtonTestId="reset2fa-end-button"
        onPressNext={leave}
      >
        <Alert titleText={t('reset2fa_alert')} hideClose widthAlert="100%" />
      </Step>
    </Layout>
  );
}
