import { Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { Layout } from '../navigation/Layout';
import { Spinner } from './Spinner';

/** Shown instead of a form while its payment is being sent. */
export function SendingPage() {
  const { t } = useTranslation();
  return (
    <Layout style={styles.page}>
      <Spinner size={50} />
      <TextView fontSize="HeadelineM" fontType="Bold" isHeading>
        {t('orvane_mobile_loading')}
      </TextView>
      <TextView textColor="neutralLight">{t('orvane_mobile_loading_subtitle')}</TextView>
    </Layout>
  );
}

const styles = StyleSheet.create({ page: { gap: Spacing.space16V } });
