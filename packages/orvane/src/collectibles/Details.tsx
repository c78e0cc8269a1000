import { TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Layout } from '../navigation/Layout';

/** Screen with a single text, which the server can replace. */
export default function Details() {
  const { t } = useTranslation();
  return (
    <Layout>
      <TextView>{t('details_screen')}</TextView>
    </Layout>
  );
}
