import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { navigationService, openScreen } from '@/app/shared/navigation';
import { Page } from '@/components/Page';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';

const IMAGE_SIZE = 138;

export default function PayInsufficientBalance() {
  const { t } = useTranslation();
  return (
    <Page>
      <View style={styles.content}>
        <ZeltoSvgIcon name="QrInsufficientBalance" width={IMAGE_SIZE} height={IMAGE_SIZE} />
        <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
          {t('qr_payments_insufficient_balance_title')}
        </TextView>
        <TextView fontSize="SubheadlineM">{t('qr_payments_insufficient_balance_description')}</TextView>
      </View>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('qr_payments_insufficient_balance_primary_button')}
        testID="btn-pay-insufficient-balance-primary"
        onPress={() => openScreen('Wallet')}
      />
      <NorvelaButton
        buttonType="TERTIARY"
        buttonSize="LARGE"
        text={t('qr_payments_insufficient_balance_secondary_button')}
        testID="btn-pay-insufficient-balance-tertiary"
        onPress={navigationService.goHome}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Spacing.space16V },
});
