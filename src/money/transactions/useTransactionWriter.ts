import { useTranslation } from 'react-i18next';
import { useFormatAmount } from '../useFormatAmount';
import type { Writer } from './transactionModel';

/** Writes movements in the customer's language and way of writing amounts. */
export function useTransactionWriter(): Writer {
  const { t } = useTranslation();
  const formatAmount = useFormatAmount();
  return { t: (key) => t(key), formatAmount };
}
