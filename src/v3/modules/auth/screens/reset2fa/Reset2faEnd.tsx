import { Alert } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { leavePublicScreen } from '@/app/shared/enterHome';
import { Layout } from '@/components/Layout';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';
import { IllustratedStep } from '../../components/IllustratedStep';

const leave = () => leavePublicScreen();

/** Last screen of the recovery: the video is being reviewed, and the result will be sent by e-mail. */
export default function Reset2faEnd() {
  const { t } = useTranslation();
  useBackKeyOverride(leave);
  return (
    <Layout showBack={false}>
      <IllustratedStep
        illustration="IllustrationSuccess"
        size={150}
        title={t('reset2faEnd_title')}
        textKeys={['reset2faEnd_description']}
        buttonTitle={t('reset2fa_button')}
        primaryButtonTestId="reset2fa-end-button"
        onPressNext={leave}
      >
        <Alert titleText={t('reset2fa_alert')} hideClose widthAlert="100%" />
      </IllustratedStep>
    </Layout>
  );
}
