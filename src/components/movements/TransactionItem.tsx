import { useState } from 'react';
import { useSelector } from 'react-redux';
import { doubleAsterisk } from '@/money/amounts';
import { describeTransaction } from '@/money/transactions/transactionModel';
import { useTransactionWriter } from '@/money/transactions/useTransactionWriter';
import { balanceVisibleSelector } from '@/store/selectors';
import type { Transaction } from '@/store/slices/transactions';
import { ListItem } from './ListItem';
import { TransactionItemDetail } from './TransactionItemDetail';

interface TransactionItemProps {
  transactionItem: Transaction;
  /** The details are open from the start. */
  defaultVisible?: boolean;
  hideStatus?: boolean;
  hideIconStatus?: boolean;
  /** Hears of a press before the details open. */
  onPressListener?: () => void;
}

/** A movement in a list; a press opens all that is known about it. */
export function TransactionItem({
  transactionItem,
  defaultVisible = false,
  hideStatus = false,
  hideIconStatus = false,
  onPressListener,
}: TransactionItemProps) {
  const [isOpen, setOpen] = useState(defaultVisible);
  const areAmountsVisible = useSelector(balanceVisibleSelector);
  const line = describeTransaction(transactionItem, useTransactionWriter(), hideStatus);
  const show = (amount: string) => (areAmountsVisible ? amount : doubleAsterisk(amount));
  return (
    <>
      <ListItem
        currency={line.currency}
        title={line.title}
        subtitle={line.subtitle}
        amount={show(line.amount)}
        equivalentAmount={line.equivalentAmount && show(line.equivalentAmount)}
        statusColor={hideIconStatus ? undefined : line.statusColor}
        onPress={() => {
          onPressListener?.();
          setOpen(true);
        }}
      />
      <TransactionItemDetail show={isOpen} onClose={() => setOpen(false)} transactionItem={transactionItem} />
    </>
  );
}
