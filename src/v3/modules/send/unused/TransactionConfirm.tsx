import { toDecimal } from '@zelto/core-library';
import { Modal, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { showPaymentAlert } from '@/app/shared/pushAlert';
import { Page } from '@/components/Page';
import { TransactionDetail } from '@/components/unused/TransactionDetail';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';
import { transactionsConstants } from '@/store/constants/transactionsConstants';

/**
 * Confirmation screen for any flow. The flow passes the details to show and the action, which can't be
 * started again while it runs. Sends are confirmed in `SendCryptoConfirm`, and sales with the component of
 * the same name in `src/components/transaction/`.
 */
export default function TransactionConfirm() {
  const params = useRouteParams('TransactionConfirm');
  const { amount, commissionTotal, actionTrue, actionTrueThen, errorMsg } = params;
  const [isBusy, setBusy] = useState(false);
  const [isExplanationOpen, setExplanationOpen] = useState(false);
  useBackKeyOverride(navigationService.goBack);

  const commissionPercentage = toDecimal(amount).isZero()
    ? toDecimal(0)
    : toDecimal(commissionTotal).div(amount).times(100);

  const handleConfirm = async () => {
    setBusy(true);
    try {
      // The customer has already been told of a lost response.
      const { type, payload, status, isShown = status === 'unknown' } = await actionTrue();
      const isFailure = type === transactionsConstants.CREATE_TRANSACTION_FAILURE;
      const isSuccess = type === transactionsConstants.CREATE_TRANSACTION_SUCCESS;
      if (!isFailure && actionTrueThen) {
        actionTrueThen(payload.data?.id);
        return;
      }
      if (isSuccess && payload.data) {
        navigationService.navigate('TransactionCompletedModal', {
          ...params,
          amount: String(amount),
          status: payload.data.status,
          data: { ...payload.data, crypto_amount: payload.data.crypto_amount ?? '' },
        });
        return;
      }
      if (isFailure && !isShown) showPaymentAlert(payload.error || errorMsg);
      setBusy(false);
    } catch {
      // It isn't known whether the money has moved, so the button stays disabled.
      showPaymentAlert(errorMsg);
    }
  };

  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <TransactionDetail
          {...params}
          amount={String(amount)}
          commissionPercentage={commissionPercentage.toFixed(1)}
          actionDisabled={isBusy}
          actionTrue={handleConfirm}
          actionFalse={navigationService.goBack}
          navigateToAddress={navigationService.goBack}
          navigateToChangeNetworkFee={() => navigationService.navigate('SendCrypto')}
          openFeeModal={() => setExplanationOpen(true)}
        />
      </ScrollView>
      <FeeHelp isVisible={isExplanationOpen} onClose={() => setExplanationOpen(false)} />
    </Page>
  );
}

/** Dialog that explains why a balance may not cover a send: the network's fee is added to the amount. */
function FeeHelp({ isVisible, onClose }: { isVisible: boolean; onClose: () => void }) {
  const { t } = useTranslation();
  return (
    <Modal show={isVisible} onClose={onClose}>
      <TextView fontSize="SubheadlineL" fontType="Bold" textAlign="Left">
        {t('send_crypto_detail_modal_first_question')}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.answer}>
        {t('send_crypto_detail_modal_first_awnser')}
      </TextView>
      <TextView fontSize="SubheadlineL" fontType="Bold" textAlign="Left">
        {t('send_crypto_detail_modal_second_question')}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.answer}>
        {t('send_crypto_detail_modal_second_awnser')}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.answer}>
        {t('send_crypto_detail_modal_last_awnser')}
      </TextView>
      <NorvelaButton buttonType="TEXT_LINK" buttonSize="MEDIUM" text={t('i_understand')} onPress={onClose} />
    </Modal>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  answer: { marginBottom: Spacing.space16V },
});
