import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { accountDataSelector } from '@/store/selectors';
import type { Transaction } from '@/store/slices/transactions';
import { hasVoucher } from './transactionModel';
import { getVoucherSections } from './voucherModel';

/** Returns the lines of a transaction's receipt; none until the transaction is loaded. */
export function useTransactionVoucher({ transaction }: { transaction?: Transaction }) {
  const { t } = useTranslation();
  const owner = useSelector(accountDataSelector);
  return {
    isTransactionVoucherShown: Boolean(transaction && hasVoucher(transaction)),
    sections: transaction ? getVoucherSections(transaction, owner, t) : [],
  };
}
