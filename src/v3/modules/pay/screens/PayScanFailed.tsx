import { NorvelaButton, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';

const IMAGE_SIZE = 138;

export default function PayScanFailed() {
  const { t } = useTranslation();
  const isUnanswered = useRouteParams('PayScanFailed')?.isUnanswered;
  // The code may be valid, so the retry goes back to the scanner.
  if (isUnanswered) return <LoadingOrError state="error" retry={navigationService.goBack} />;
  return (
    <Page>
      <View style={styles.content}>
        <NorvelaSvg name="IllustrationWarning" width={IMAGE_SIZE} height={IMAGE_SIZE} />
        <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
          {t('qr_payments_read_qr_failure_title')}
        </TextView>
      </View>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('qr_payments_read_qr_failure_primary_button')}
        testID="btn-pay-scan-failed-go-back"
        onPress={navigationService.goHome}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Spacing.space24V },
});
