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
  const [opened, setOpened] = useState({ movement: transactionItem, isOpen: false });
  const formatter = useTransactionFormatter();
  const line = describeTransaction(transactionItem, formatter, hideStatus);

  const handlePress = () => {
    onPressListener?.();
    setOpened({ movement: transactionItem, isOpen: true });
  };

  return (
    <>
      <ListItem
        currency={line.currency}
        title={line.title}
        facts={line.facts}
        amount={line.amount}
        isCrossedOut={line.isError}
        equivalentAmount={line.equivalentAmount}
        statusColor={hideIconStatus ? undefined : line.statusColor}
        onPress={handlePress}
      />
      <TransactionItemDetail
        show={opened.isOpen}
        onClose={() => setOpened({ ...opened, isOpen: false })}
        transactionItem={opened.movement}
      />
    </>
  );
}
