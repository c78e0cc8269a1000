import { NorvelaButton, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { SingleLineText } from '@/components/SingleLineText';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';
import { useGetTransaction } from '@/money/transactions/useGetTransaction';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { PayTicket } from '../components/PayTicket';
import { useFinishedPayment } from '../useFinishedPayment';
import { useShare } from '../useShare';

/** Ticket of a successful payment. Only the home screen lies under it, so going back always leads there. */
export default function PaySuccess() {
  const { t } = useTranslation();
  const { format } = useMoneyFormat();
  const { theme } = useTheme();
  const { bill } = useRouteParams('PaySuccess');
  const { shareRemoteFile, downloadingFile } = useShare();
  const { id, invoicePdf, providerId, datetime } = useFinishedPayment();
  // The back end may create the receipt only after the payment, so the transaction is loaded again for it.
  const { retry } = useGetTransaction(id);

  const amount = format({ value: bill.amount, currency: bill.currency, dropsZeros: true });
  const handleShare = () =>
    shareRemoteFile({
      url: invoicePdf || retry().then(({ data }) => data?.invoice_pdf),
      name: `zelto-${id}.pdf`,
      type: 'pdf',
    });

  return (
    <PayTicket
      title={t('qr_payments_pay_success_title')}
      merchant={bill.merchant}
      providerId={providerId}
      date={datetime}
      buttons={
        <>
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={t('qr_payments_pay_success_primary_button')}
            testID="btn-pay-success-continue"
            loading={downloadingFile}
            onPress={handleShare}
          />
          <NorvelaButton
            buttonType="SECONDARY"
            buttonSize="LARGE"
            text={t('qr_payments_pay_success_secondary_button')}
            testID="btn-pay-success-go-home"
            onPress={navigationService.goHome}
          />
        </>
      }
      footer={
        <View style={styles.footer}>
          <TextView fontSize="BodyM" textColor="neutralDarker">
            {t('qr_payments_pay_success_leyend')}
          </TextView>
          <ZeltoSvgIcon
            name="ZeltoSignature"
            width={56}
            height={16}
            color={{ fill: theme.textColor.neutralDarker }}
          />
        </View>
      }
    >
      <SingleLineText fontSize="DisplayL" fontType="Bold">
        {amount}
      </SingleLineText>
    </PayTicket>
  );
}

const styles = StyleSheet.create({
  footer: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingBottom: 12 },
});
