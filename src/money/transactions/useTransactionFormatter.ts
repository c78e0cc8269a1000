import { useTranslation } from 'react-i18next';
import { useMoneyFormat } from '../useMoneyFormat';
import type { TransactionFormatter } from './transactionModel';

/**
 * Writes transactions in the customer's language and number format. `always` shows the amounts even if the
 * customer hides them, for a transaction that they have opened.
 */
export function useTransactionFormatter({ always = false } = {}): TransactionFormatter {
  const { t } = useTranslation();
  const { amount, price } = useMoneyFormat();
  return {
    t: (key) => t(key),
    formatAmount: (options) => amount({ always, ...options }),
    formatPrice: price,
  };
}
