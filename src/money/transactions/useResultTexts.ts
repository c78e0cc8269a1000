import { useTranslation } from 'react-i18next';
import type { Transaction } from '@/store/slices/transactions';
import { useMoneyFormat } from '../useMoneyFormat';
import { getResultKey, getSimplifiedTransactionStatus } from './resultModel';

/** Returns the texts of a transaction's result: those for its kind if they exist, else the general ones. */
export function useResultTexts(transaction: Transaction) {
  const { t } = useTranslation();
  const { format } = useMoneyFormat();
  const { status, amount, currency, reference_code } = transaction;
  const specificKey = getResultKey(transaction);
  const generalKey = getSimplifiedTransactionStatus(status).toLowerCase();
  // The texts have a placeholder for the amount, followed by one for the currency. Some countries write the
  // currency code first, so the placeholders get the two parts of the formatted amount in that country's
  // order.
  const [firstPart, secondPart] = format({ value: amount, currency }).split(' ');
  const formattedTransaction = {
    ...transaction,
    amount: firstPart,
    currency: secondPart,
    reference_code: reference_code || '-',
  };
  const getText = (name: string) =>
    t([`transaction_result_${name}__${specificKey}`, `transaction_result_${name}__${generalKey}`], {
      transaction: formattedTransaction,
    });
  return {
    title: getText('title'),
    subtitle: getText('subtitle'),
    primary: getText('button_primary'),
    secondary: getText('button_secondary'),
    /** Empty if there are no further details. */
    detail: t(`transaction_result_detail_text__${specificKey}`, {
      defaultValue: '',
      transaction: formattedTransaction,
    }),
  };
}
