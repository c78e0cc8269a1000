import { TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { ProblemPage } from './ProblemPage';

/** Old kinds of signatures aren't given. */
export default function NotSupportedMethod() {
  const { t } = useTranslation();
  return (
    <ProblemPage picture="IllustrationWarning" title={t('orvane_mobile_wc_not_supported_title')}>
      <TextView fontSize="BodyM">{t('orvane_mobile_wc_not_supported_subtitle')}</TextView>
    </ProblemPage>
  );
}
