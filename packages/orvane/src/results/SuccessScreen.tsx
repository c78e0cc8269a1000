import { useTranslation } from 'react-i18next';
import { useWalletParams } from '../navigation/walletNavigation';
import { generateEllipsis } from '../ui/formats';
import { ResultPage } from './ResultPage';

const ADDRESS = /^0x[\da-f]{40}$/i;

/** Something is on its way. */
export default function SuccessScreen() {
  const { t } = useTranslation();
  const { amount, currency, address = '', subtitle, isSend } = useWalletParams('SuccessScreen');
  const recipient = ADDRESS.test(address) ? generateEllipsis({ text: address, to: 4, from: 4 }) : address;
  return (
    <ResultPage
      testID="success-go-back-button"
      picture="IllustrationSuccess"
      title={t(isSend ? 'orvane_mobile_send_success' : 'orvane_mobile_trx_success')}
      text={subtitle ?? t('orvane_mobile_trx_success_subtitle', { amount, currency, address: recipient })}
    />
  );
}
