import { TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Layout } from '../navigation/Layout';

/** Screen that shows a single text from the translations, which the back end can replace. */
export default function Details() {
  const { t } = useTranslation();
  return (
    <Layout>
      <TextView>{t('details_screen')}</TextView>
    </Layout>
  );
}
