import { useTranslation } from 'react-i18next';
import { useMoney } from '../useMoney';
import type { Writer } from './transactionModel';

/**
 * Writes transactions in the customer's language and number format. `always` shows the amounts even if the
 * customer hides them, for a transaction that they have opened.
 */
export function useTransactionWriter({ always = false } = {}): Writer {
  const { t } = useTranslation();
  const { amount, price } = useMoney();
  return {
    t: (key) => t(key),
    formatAmount: (options) => amount({ always, ...options }),
    formatPrice: price,
  };
}
