import { useTranslation } from 'react-i18next';
import type { Transaction } from '@/store/slices/transactions';
import { useMoneyFormat } from '../useMoneyFormat';
import { getSimplifiedTransactionStatus, resultKeyOf } from './resultModel';

/** Returns the texts of a transaction's result: those for its kind if they exist, else the general ones. */
export function useResultTexts(transaction: Transaction) {
  const { t } = useTranslation();
  const { format } = useMoneyFormat();
  const { status, amount, currency, reference_code } = transaction;
  const key = resultKeyOf(transaction);
  const kind = getSimplifiedTransactionStatus(status).toLowerCase();
  // The texts have a placeholder for the amount, followed by one for the currency. Some countries write the
  // currency code first, so the placeholders get the two parts of the formatted amount in that country's
  // order.
  const [first, second] = format({ value: amount, currency }).split(' ');
  const formattedTransaction = {
    ...transaction,
    amount: first,
    currency: second,
    reference_code: reference_code || '-',
  };
  const text = (part: string) =>
    t([`transaction_result_${part}__${key}`, `transaction_result_${part}__${kind}`], {
      transaction: formattedTransaction,
    });
  return {
    title: text('title'),
    subtitle: text('subtitle'),
    primary: text('button_primary'),
    secondary: text('button_secondary'),
    /** Empty if there is nothing more to say. */
    detail: t(`transaction_result_detail_text__${key}`, {
      defaultValue: '',
      transaction: formattedTransaction,
    }),
  };
}
