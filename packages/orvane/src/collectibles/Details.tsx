import { TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Layout } from '../navigation/Layout';

/** A page whose text the server gives. */
export default function Details() {
  const { t } = useTranslation();
  return (
    <Layout>
      <TextView>{t('details_screen')}</TextView>
    </Layout>
  );
}
