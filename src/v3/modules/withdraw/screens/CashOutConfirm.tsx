import { Alert, Loader, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { postTransaction } from '@/api/actions/transactionsActions';
import { toRequestNumber } from '@/api/figures';
import { createApi } from '@/api/request/createApi';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { AmountBox } from '@/components/amount/AmountBox';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import { Separator } from '@/components/Separator';
import { CalculatorRow } from '@/components/transaction/CalculatorRow';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { useCreateTransaction } from '@/money/creation/useCreateTransaction';
import { calculateFee } from '@/money/fees';
import { useFees } from '@/money/gateways/useGateways';
import { useConfirmationValues } from '@/money/resources/useConfirmationValues';
import { useFeeFormat } from '@/money/useFeeFormat';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { accountCurrencySelector } from '@/store/selectors';
import { useCashOutDestinyAccount } from '../useCashOutDestinyAccount';
import { gatewayData } from '../withdrawModel';
import { DestinyAccountCardDetail } from './DestinyAccountCardDetail';

/** Confirmation of a withdrawal, with its fee and its destination. */
export default function CashOutConfirm() {
  const { t } = useTranslation();
  const { format } = useMoneyFormat();
  const { getFeeRow } = useFeeFormat('WITHDRAWAL');
  const { amount, ...withdrawal } = useRouteParams('CashOutConfirm');
  const { gateway } = withdrawal;
  const currency = useSelector(accountCurrencySelector) ?? '';
  const { shown, loadState, isStillValid } = useConfirmationValues({
    fees: useFees({ gateway, action: 'WITHDRAWAL' }),
    destination: useCashOutDestinyAccount(withdrawal),
  });
  const { isCreating, create } = useCreateTransaction();
  useNavigationHeaderTitle('cashOut_destination_bank_title');

  if (!shown) return <LoadingOrError {...loadState} />;
  const { fees, destination } = shown;
  const percentage = Number(fees.fee);
  const hasFee = percentage !== 0;
  const { fee, rest } = calculateFee(amount, percentage, currency);
  const formatAmount = (value: string) => format({ value, currency });

  const handleConfirm = () =>
    create({
      isStillValid,
      send: async () =>
        postTransaction(await createApi('CONFIRM_CASH_OUT_REQUEST'), {
          txn_type: 'WITHDRAWAL',
          amount: toRequestNumber(amount),
          currency,
          gateway,
          gateway_data: gatewayData(withdrawal),
        }),
      onDone: ({ id }) => navigationService.openOverHome({ name: 'TransactionResult', params: { id } }),
      onOutcomeUnknown: navigationService.goHome,
    });

  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <AmountBox
          image
          amount={format({ value: rest.toFixed(), currency, withTicker: false })}
          ticker={currency}
        />
        {hasFee && (
          <View>
            <CalculatorRow text={t('amount')} value={formatAmount(amount)} />
            <CalculatorRow {...getFeeRow({ percentage, fee: fee.toFixed(), currency })} />
            <Separator />
            <CalculatorRow text={t('total_to_debit')} value={formatAmount(rest.toFixed())} />
          </View>
        )}
        <TextView fontSize="SubheadlineL" fontType="Bold" textAlign="Left" isHeading>
          {t('wallet_withdraw_text_account_destiny')}
        </TextView>
        {destination.length > 0 && <DestinyAccountCardDetail rows={destination} />}
        {!hasFee && (
          <Alert
            hideClose
            widthAlert="100%"
            alertType="Success"
            titleText={t('wallet_withdraw_text_commission')}
            numberOfLinesForTitle={3}
          />
        )}
      </ScrollView>
      <View style={styles.buttons}>
        <NorvelaButton
          testID="btn-cash-out-confirm-continue"
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('confirm')}
          disabled={isCreating}
          onPress={handleConfirm}
        />
        <NorvelaButton
          testID="btn-cash-out-confirm-cancel"
          buttonType="TERTIARY"
          buttonSize="LARGE"
          text={t('cancel')}
          disabled={isCreating}
          onPress={navigationService.goBack}
        />
      </View>
      {isCreating && <Loader />}
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space16V, paddingVertical: 8 },
  buttons: { gap: 4 },
});
