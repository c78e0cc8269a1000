import { TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { useWalletParams } from '../navigation/walletNavigation';
import { ProblemPage } from './ProblemPage';
import { originOf } from './protocol';

/** A site couldn't be connected, or didn't get what it asked for. */
export default function ConnectionError() {
  const { t } = useTranslation();
  const { name, lacksNetwork = false, hasExpired = false } = useWalletParams('ConnectionError') ?? {};
  return (
    <ProblemPage picture="IllustrationError" title={t('orvane_mobile_wc_connection_error_title')}>
      {/* Behind the sentence on our support it would pass for its address. */}
      {name && (
        <TextView fontSize="BodyM" fontType="Bold" style={wide}>
          {originOf(name)}
        </TextView>
      )}
      {lacksNetwork || hasExpired ? (
        <TextView fontSize="BodyM">
          {t(lacksNetwork ? 'orvane_mobile_wc_other_network' : 'orvane_mobile_wc_link_expired')}
        </TextView>
      ) : (
        <>
          <TextView fontSize="BodyM">{t('orvane_mobile_wc_connection_error_subtitle1')}</TextView>
          <TextView fontSize="BodyM">
            {`${t('orvane_mobile_wc_connection_error_subtitle2').trimEnd()}.`}
          </TextView>
        </>
      )}
    </ProblemPage>
  );
}

/** A long name breaks, and doesn't leave the page on both sides. */
const wide = { width: '100%' } as const;
