import { TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { getReceivedAmount, getTransactionFee } from '@/money/transactions/transactionModel';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { Transaction } from '@/store/slices/transactions';

/**
 * The fee of a transaction and, for a withdrawal, the amount that arrives after the fee. Not rendered without
 * a fee.
 */
export function FeeTaken({ transaction }: { transaction: Transaction }) {
  const { t } = useTranslation();
  const { format } = useMoneyFormat();
  const fee = getTransactionFee(transaction);
  if (fee.state !== 'charged') return null;
  const received = getReceivedAmount(transaction);
  return (
    <TextView fontSize="BodyM" textColor="neutralLight" nativeProps={{ testID: 'result-fee' }}>
      {`${t('fee')}: ${format(fee)}`}
      {received && `\n${t('total_to_debit')}: ${format(received)}`}
    </TextView>
  );
}
