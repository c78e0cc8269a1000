import { useTranslation } from 'react-i18next';
import type { Transaction } from '@/store/slices/transactions';
import { useMoney } from '../useMoney';
import { getSimplifiedTransactionStatus, resultKeyOf } from './resultModel';

/** The texts of a movement's result: those of its own kind where they exist, else the common ones. */
export function useResultTexts(transaction: Transaction) {
  const { t } = useTranslation();
  const { format } = useMoney();
  const { status, amount, currency, reference_code } = transaction;
  const key = resultKeyOf(transaction);
  const kind = getSimplifiedTransactionStatus(status).toLowerCase();
  // The texts name both in this order, but some countries write the code first.
  const [first, second] = format({ value: amount, currency }).split(' ');
  const told = { ...transaction, amount: first, currency: second, reference_code: reference_code || '-' };
  const text = (part: string) =>
    t([`transaction_result_${part}__${key}`, `transaction_result_${part}__${kind}`], { transaction: told });
  return {
    title: text('title'),
    subtitle: text('subtitle'),
    primary: text('button_primary'),
    secondary: text('button_secondary'),
    /** Only where there is more to say. */
    detail: t(`transaction_result_detail_text__${key}`, { defaultValue: '', transaction: told }),
  };
}
