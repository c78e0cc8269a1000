import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { navigationService, openRoute, openScreen } from '@/app/shared/navigation';
import { PigLeg } from '@/assets/drawings/missions';
import { Layout } from '@/components/Layout';

const PICTURE_SIZE = 220;

/** For whoever is verified and has never moved any money. */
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
      <PigLeg width={PICTURE_SIZE} height={PICTURE_SIZE} />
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
  buttons: { width: '100%', gap: Spacing.space12V },
});
