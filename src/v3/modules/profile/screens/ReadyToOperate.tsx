import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, View } from 'react-native';
import { navigationService, openRoute, openScreen } from '@/app/shared/navigation';
import { pig } from '@/assets/bitmaps/validation';
import { Layout } from '@/components/Layout';

/** Screen that invites verified customers who have never moved any money to make a first deposit. */
export default function ReadyToOperate() {
  const { t } = useTranslation();
  return (
    <Layout
      showX
      showBack={false}
      onPressHeaderBtn={navigationService.goBack}
      mainContainerStyle={styles.page}
      bottomComponent={
        <View style={styles.buttons}>
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={t('account_verify_congrats_first_button')}
            testID="btn-ready-deposit"
            onPress={() => openRoute({ name: 'CashInMethods' })}
          />
          <NorvelaButton
            buttonType="TERTIARY"
            buttonSize="LARGE"
            text={t('account_verify_congrats_second_button')}
            testID="btn-ready-receive"
            onPress={() => openScreen('Wallet')}
          />
        </View>
      }
    >
      <Image source={pig} resizeMode="contain" style={styles.picture} alt="" />
      <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
        {t('account_verify_congrats_title')}
      </TextView>
      <TextView fontSize="SubheadlineM" textColor="neutralLight">
        {t('account_verify_congrats_subtitle')}
      </TextView>
    </Layout>
  );
}

const styles = StyleSheet.create({
  page: { justifyContent: 'center', gap: Spacing.space16V },
  picture: { width: '100%', height: '35%' },
  buttons: { width: '100%', gap: Spacing.space12V },
});
