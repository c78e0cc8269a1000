import { useTranslation } from 'react-i18next';
import { useMoney } from '../useMoney';
import type { Writer } from './transactionModel';

/** Writes movements in the customer's language and way of writing amounts. `always`: for one that they have opened. */
export function useTransactionWriter({ always = false } = {}): Writer {
  const { t } = useTranslation();
  const { amount, price } = useMoney();
  return {
    t: (key) => t(key),
    formatAmount: (options) => amount({ always, ...options }),
    formatPrice: price,
  };
}
