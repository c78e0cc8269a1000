import { Alert } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';

/** Warning that the wallet can't tell what a site's request does. */
export function UnknownRequestWarning() {
  const { t } = useTranslation();
  return (
    <Alert
      alertType="Warning"
      titleText={t('orvane_mobile_wc_unexplained_title')}
      subtitle={t('orvane_mobile_wc_unexplained_subtitle')}
      numberOfLinesForTitle={2}
      hideClose
      widthAlert="100%"
    />
  );
}
