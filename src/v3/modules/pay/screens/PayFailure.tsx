import { NorvelaButton, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { SingleLineText } from '@/components/SingleLineText';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { PayTicket } from '../components/PayTicket';
import { useFinishedPayment } from '../useFinishedPayment';

/** The ticket of a payment that failed, and why. */
export default function PayFailure() {
  const { t } = useTranslation();
  const { format } = useMoneyFormat();
  const { bill, reason } = useRouteParams('PayFailure');
  const { status, datetime, errorDetail, providerId } = useFinishedPayment();
  // The date of a payment that the back end refused to start.
  const [openedAt] = useState(() => new Date());

  const amount = format({ value: bill.amount, currency: bill.currency, dropsZeros: true });
  const detail = reason || errorDetail;

  return (
    <PayTicket
      isError
      title={t('qr_payments_pay_failure_title')}
      merchant={bill.merchant}
      providerId={providerId}
      date={status ? datetime : openedAt}
      buttons={
        <>
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={t('qr_payments_pay_failure_primary_button')}
            testID="btn-pay-failure-continue"
            onPress={() => navigationService.openOverHome({ name: 'Pay' })}
          />
          <NorvelaButton
            buttonType="TERTIARY"
            buttonSize="LARGE"
            text={t('qr_payments_pay_failure_secondary_button')}
            testID="btn-pay-failure-go-back"
            onPress={navigationService.goHome}
          />
        </>
      }
    >
      {detail ? <TextView fontSize="BodyM">{detail}</TextView> : null}
      <TextView fontSize="BodyM" textColor="neutralLight">
        {t('qr_payments_pay_failure_description')}
      </TextView>
      <SingleLineText fontSize="HeadlineL" fontType="Bold">
        {amount}
      </SingleLineText>
    </PayTicket>
  );
}
