import { useTranslation } from 'react-i18next';
import { useWalletParams } from '../navigation/walletNavigation';
import { ResultPage } from './ResultPage';
import { describeSuccess } from './showResult';

/** Result screen for a transfer or a deposit that is under way. */
export default function SuccessScreen() {
  const { t } = useTranslation();
  const success = useWalletParams('SuccessScreen');
  return (
    <ResultPage
      testID="success-go-back-button"
      picture="IllustrationSuccess"
      title={t(success.isSend ? 'orvane_mobile_send_success' : 'orvane_mobile_trx_success')}
      text={describeSuccess(success)}
    />
  );
}
