import { Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { opsReset } from '@/api/actions/opsActions';
import { createTxnReset } from '@/api/actions/transactionsActions';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { Congrats, type CongratsButton, NO_BUTTON } from '@/components/results/Congrats';
import { TransactionOutcome } from '@/components/results/TransactionOutcome';
import { cleanName } from '@/lib/core/strings';
import { getSimplifiedTransactionStatus } from '@/money/transactions/resultModel';
import { canHaveVoucher, getCashierNumbers } from '@/money/transactions/transactionModel';
import { useResultTexts } from '@/money/transactions/useResultTexts';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { Transaction } from '@/store/slices/transactions';
import { useAppDispatch } from '@/store/useAppDispatch';

const RAPIPAGO = 'rapipagoonline';
/**
 * Gateways of withdrawals for which this screen has a button to the transaction's details, because the
 * details show more.
 */
const GATEWAYS_WITH_DETAILS = ['bank-transfer-cvu', 'mercadopago', RAPIPAGO, 'pix'];

/** Result screen of a withdrawal or a sale. */
export default function TransactionResult() {
  const { id } = useRouteParams('TransactionResult');
  return (
    <TransactionOutcome id={id}>{(transaction) => <Result transaction={transaction} />}</TransactionOutcome>
  );
}

function Result({ transaction }: { transaction: Transaction }) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { format } = useMoneyFormat();
  const texts = useResultTexts(transaction);
  const { id, gateway, txn_type, amount, currency, extra_data } = transaction;

  const status = getSimplifiedTransactionStatus(transaction.status);
  const isWithdrawal = txn_type === 'WITHDRAWAL';
  const hasDetails = isWithdrawal && GATEWAYS_WITH_DETAILS.includes(gateway);
  const isRapipago = isWithdrawal && gateway === RAPIPAGO && status !== 'ERROR';
  const isCvuTransfer = canHaveVoucher(transaction);

  const { counterparty_full_name, contact_first_name, contact_last_name } = extra_data ?? {};
  const contactName = contact_first_name && contact_last_name && `${contact_first_name} ${contact_last_name}`;
  const receiverName = cleanName(counterparty_full_name) || cleanName(contactName);

  // For a failed sale, `texts.primary` offers another try, but the primary button opens the home screen.
  const isFailedSale = !isWithdrawal && status === 'ERROR';
  const primaryText = (!isFailedSale && texts.primary) || t('go_to_home');

  const withReset = (navigate: () => void) => () => {
    navigate();
    dispatch(createTxnReset());
    dispatch(opsReset());
  };
  const openMovement = () =>
    navigationService.openOverHome({ name: 'ActivityClass', params: { id: String(id) } });
  const createMovementButton = (text: string, onPress: () => void): CongratsButton => ({
    show: Boolean(text),
    text,
    testID: 'btn-result-movement',
    onPress,
  });

  return (
    <Congrats
      status={status}
      title={texts.title}
      subtitle={texts.subtitle}
      additionalInfo={
        isCvuTransfer && status === 'SUCCESS'
          ? { text: format({ value: amount, currency }), description: receiverName }
          : undefined
      }
      detail={{
        showText: isRapipago,
        text: texts.detail,
        showCardContent: isRapipago,
        CardContent: <TransactionResultDetailRapipago transaction={transaction} />,
      }}
      primaryButton={{
        show: true,
        text: primaryText,
        testID: 'btn-result-home',
        onPress: hasDetails ? withReset(navigationService.goHome) : navigationService.goHome,
      }}
      secondaryButton={
        hasDetails && status === 'SUCCESS'
          ? createMovementButton(texts.secondary, withReset(openMovement))
          : NO_BUTTON
      }
      tertiaryButton={
        isCvuTransfer && status !== 'ERROR' ? createMovementButton(t('see_detail'), openMovement) : NO_BUTTON
      }
    />
  );
}

/** The numbers that the cashier asks for when the customer collects the cash. */
function TransactionResultDetailRapipago({ transaction }: { transaction: Transaction }) {
  const { t } = useTranslation();
  const numbers = getCashierNumbers(transaction);
  return (
    <View style={styles.numbers}>
      <TextView fontSize="SubheadlineM" textAlign="Left">
        {`${t('client_number')}: `}
        <TextView fontSize="SubheadlineM" fontType="Bold">
          {numbers.client}
        </TextView>
      </TextView>
      <TextView fontSize="SubheadlineM" textAlign="Left">
        {`${t('transaction_number')}: `}
        <TextView fontSize="SubheadlineM" fontType="Bold">
          {numbers.transaction}
        </TextView>
      </TextView>
    </View>
  );
}

const styles = StyleSheet.create({ numbers: { flex: 1, gap: Spacing.space12V, padding: 4 } });
