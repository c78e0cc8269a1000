import { TransactionStates } from '@/lib/core/transactions';
import type { Transaction } from '@/store/slices/transactions';

/** What customers are told of a movement. */
export type ResultKind = 'SUCCESS' | 'ERROR' | 'PENDING';

/** Money on its way counts as moved: whoever sees a failure sends it again. */
const KINDS: Readonly<Record<string, ResultKind>> = {
  [TransactionStates.COM]: 'SUCCESS',
  [TransactionStates.PEN]: 'SUCCESS',
  [TransactionStates.PRO]: 'SUCCESS',
  [TransactionStates.CAN]: 'ERROR',
  [TransactionStates.REF]: 'ERROR',
};

export const getSimplifiedTransactionStatus = (status: string | null | undefined): ResultKind =>
  KINDS[status ?? ''] ?? 'PENDING';

/** The end of the keys of a result's texts: "balance__trade__swap__success". */
export function resultKeyOf({ gateway, txn_class, txn_type, status }: Transaction): string {
  const kind = getSimplifiedTransactionStatus(status);
  return [gateway.replaceAll('-', '_'), txn_class, txn_type, kind].join('__').toLowerCase();
}
