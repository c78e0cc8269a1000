import { useTranslation } from 'react-i18next';
import { useWalletParams } from '../navigation/walletNavigation';
import { ResultPage } from './ResultPage';

/** Result screen for a transaction that has failed, or whose outcome isn't known. */
export default function ErrorScreen() {
  const { t } = useTranslation();
  const { error, isUncertain = false } = useWalletParams('ErrorScreen') ?? {};
  const textKey = isUncertain ? 'lost_wallet_payment_advice' : 'orvane_mobile_wc_connection_error_subtitle1';
  return (
    <ResultPage
      testID="error-go-back-button"
      picture={isUncertain ? 'IllustrationWarning' : 'IllustrationError'}
      title={t(isUncertain ? 'unknown_outcome_title' : 'orvane_mobile_wc_connection_error_title')}
      text={error ?? t(textKey)}
    />
  );
}
