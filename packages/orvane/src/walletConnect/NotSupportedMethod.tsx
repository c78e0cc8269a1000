import { TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { ProblemPage } from './ProblemPage';

/** Screen that says that a site's method is too old: `eth_signTypedData_v1` and `_v3` aren't supported. */
export default function NotSupportedMethod() {
  const { t } = useTranslation();
  return (
    <ProblemPage picture="IllustrationWarning" title={t('orvane_mobile_wc_not_supported_title')}>
      <TextView fontSize="BodyM">{t('orvane_mobile_wc_not_supported_subtitle')}</TextView>
    </ProblemPage>
  );
}
