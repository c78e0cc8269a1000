import { TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { useWalletParams } from '../navigation/walletNavigation';
import { ProblemPage } from './ProblemPage';

/** A site couldn't be connected, or didn't get what it asked for. */
export default function ConnectionError() {
  const { t } = useTranslation();
  const { name = 'dapp' } = useWalletParams('ConnectionError') ?? {};
  return (
    <ProblemPage picture="IllustrationError" title={t('orvane_mobile_wc_connection_error_title')}>
      <TextView fontSize="BodyM">{t('orvane_mobile_wc_connection_error_subtitle1')}</TextView>
      <TextView fontSize="BodyM">
        {t('orvane_mobile_wc_connection_error_subtitle2').trimEnd()}{' '}
        <TextView fontSize="BodyM" fontType="Bold">
          {name}
        </TextView>
      </TextView>
    </ProblemPage>
  );
}
