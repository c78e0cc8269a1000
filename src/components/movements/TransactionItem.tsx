import { useState } from 'react';
import { describeTransaction } from '@/money/transactions/transactionModel';
import { useTransactionFormatter } from '@/money/transactions/useTransactionFormatter';
import type { Transaction } from '@/store/slices/transactions';
import { ListItem } from './ListItem';
import { TransactionItemDetail } from './TransactionItemDetail';

interface TransactionItemProps {
  transactionItem: Transaction;
  hideStatus?: boolean;
  hideIconStatus?: boolean;
  /** Called when the row is pressed, before the details open. */
  onPressListener?: () => void;
}

/** List row for a transaction. Pressing it opens the details. */
export function TransactionItem({
  transactionItem,
  hideStatus = false,
  hideIconStatus = false,
  onPressListener,
}: TransactionItemProps) {
  // The transaction whose details are open, since lists reuse their rows for other transactions.
  const [details, setDetails] = useState({ movement: transactionItem, isOpen: false });
  const formatter = useTransactionFormatter();
  const summary = describeTransaction(transactionItem, formatter, hideStatus);

  const handlePress = () => {
    onPressListener?.();
    setDetails({ movement: transactionItem, isOpen: true });
  };

  return (
    <>
      <ListItem
        currency={summary.currency}
        title={summary.title}
        facts={summary.facts}
        amount={summary.amount}
        equivalentAmount={summary.equivalentAmount}
        statusColor={hideIconStatus ? undefined : summary.statusColor}
        onPress={handlePress}
      />
      <TransactionItemDetail
        show={details.isOpen}
        onClose={() => setDetails({ ...details, isOpen: false })}
        // The list may have loaded a new status meanwhile, for example after the customer has paid.
        transactionItem={details.movement.id === transactionItem.id ? transactionItem : details.movement}
      />
    </>
  );
}
