import { Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { Layout } from '@/components/Layout';

/** Screen that explains the Zelto Code, the application's own code generator. */
export default function TOTPHelp() {
  const { t } = useTranslation();
  return (
    <Layout showBack={false}>
      <TextView fontType="Bold" fontSize="HeadelineM" isHeading>
        {t('otp_help_title')}
      </TextView>
      <TextView fontSize="SubheadlineM" textColor="neutralLight" style={styles.text}>
        {t('otp_help_subtitle')}
      </TextView>
    </Layout>
  );
}

const styles = StyleSheet.create({ text: { marginTop: Spacing.space16V } });
