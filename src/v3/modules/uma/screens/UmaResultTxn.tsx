import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';
import { IconStatusInProcess } from '@/assets/bitmaps/transfers';
import { Page } from '@/components/Page';

/** Result screen of a UMA payment, which is still being processed. */
export default function UmaResultTxn() {
  const { t } = useTranslation();
  return (
    <Page>
      <View style={styles.content} testID="uma-result-txn-container">
        <Image source={IconStatusInProcess} resizeMode="contain" alt="" style={styles.picture} />
        <TextView
          fontSize="HeadlineL"
          fontType="Bold"
          isHeading
          nativeProps={{ testID: 'uma-result-txn-title' }}
        >
          {t('uma_result_txn_title')}
        </TextView>
        <TextView fontSize="BodyM">{t('uma_result_txn_subtitle')}</TextView>
        <NorvelaButton
          buttonType="TEXT_LINK"
          buttonSize="SMALL"
          text={t('uma_result_txn_btn_link')}
          testID="btn-uma-result-txn-see-detail"
          onPress={() => navigationService.openOverHome({ name: 'ActivityClass' })}
        />
      </View>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('uma_result_txn_btn_primary')}
        testID="btn-uma-result-txn-primary"
        onPress={navigationService.goHome}
      />
      <NorvelaButton
        buttonType="TERTIARY"
        buttonSize="LARGE"
        text={t('uma_result_txn_btn_secondary')}
        testID="btn-uma-result-txn-secondary"
        onPress={navigationService.goBack}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  picture: { width: 148, height: 148 },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Spacing.space16V },
});
