import { TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { getOutcome } from '@/money/transactions/resultModel';
import { feeOf } from '@/money/transactions/transactionModel';
import { useMoney } from '@/money/useMoney';
import type { Transaction } from '@/store/slices/transactions';

/** What the exchange has kept of a movement, where it has kept anything. */
export function FeeTaken({ transaction }: { transaction: Transaction }) {
  const { t } = useTranslation();
  const { format } = useMoney();
  const fee = feeOf(transaction);
  if (!fee || getOutcome(transaction.status) === 'failed') return null;
  return (
    <TextView fontSize="BodyM" textColor="neutralLight" nativeProps={{ testID: 'result-fee' }}>
      {`${t('fee')}: ${format(fee)}`}
    </TextView>
  );
}
