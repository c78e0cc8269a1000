import { NorvelaButton, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { leavePublicScreen } from '@/app/shared/enterHome';
import { Layout } from '@/components/Layout';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';

const handleLeave = () => leavePublicScreen('Login');

/** The error screen for a request that has failed, such as the check of a link from a recovery e-mail. */
export default function ConnectionError() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  useBackKeyOverride(handleLeave);
  return (
    <Layout
      showBack={false}
      bottomComponent={
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('error_button_primary')}
          onPress={handleLeave}
        />
      }
    >
      <View style={styles.message}>
        <NorvelaSvg
          name="IllustrationError"
          width={150}
          height={150}
          color={{ fill: theme.textColor.error }}
        />
        <TextView fontType="Bold" fontSize="HeadelineM" isHeading>
          {t('error_title')}
        </TextView>
        <TextView fontSize="SubheadlineM" textColor="neutralDark">
          {t('error_description')}
        </TextView>
      </View>
    </Layout>
  );
}

const styles = StyleSheet.create({
  message: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Spacing.space16V },
});
