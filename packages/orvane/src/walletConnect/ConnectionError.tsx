import { TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { useWalletParams } from '../navigation/walletNavigation';
import { ProblemPage } from './ProblemPage';
import { getOrigin } from './protocol';

/** Screen shown if a site couldn't be connected or its request failed. */
export default function ConnectionError() {
  const { t } = useTranslation();
  const { name, text, lacksNetwork = false } = useWalletParams('ConnectionError') ?? {};
  return (
    <ProblemPage picture="IllustrationError" title={t('orvane_mobile_wc_connection_error_title')}>
      {/* Above the text about our support. Below it, the site's address would look like the support's. */}
      <TextView fontSize="BodyM" fontType="Bold" style={wide}>
        {name ? getOrigin(name) : 'dapp'}
      </TextView>
      {lacksNetwork ? (
        <TextView fontSize="BodyM">{t('orvane_mobile_wc_other_network')}</TextView>
      ) : (
        <>
          <TextView fontSize="BodyM">{text ?? t('orvane_mobile_wc_connection_error_subtitle1')}</TextView>
          <TextView fontSize="BodyM">
            {`${t('orvane_mobile_wc_connection_error_subtitle2').trimEnd()}.`}
          </TextView>
        </>
      )}
    </ProblemPage>
  );
}

/** Full width, so that a long address is wrapped instead of leaving the page on both sides. */
const wide = { width: '100%' } as const;
