import { TransactionStates } from '@/lib/core/transactions';
import { transactionStatuses as codes } from '@/store/constants/transactionStates';
import type { Transaction } from '@/store/slices/transactions';

type Status = string | null | undefined;

export type MovementStage = 'completed' | 'failed' | 'underWay';

/** With these it is certain that no money has moved. */
const FAILED: readonly string[] = [
  codes.TXN_STATUS_CANCEL,
  TransactionStates.REF,
  codes.TXN_STATUS_ERROR,
  codes.TXN_STATUS_REJECTED,
  codes.TXN_STATUS_EXPIRED,
];

/**
 * How a movement stands. Money that is held or in an unknown state is under way: whoever reads of a failure sends it
 * again.
 */
export function getOutcome(status: Status): MovementStage {
  const code = status?.toUpperCase() ?? '';
  if (code === codes.TXN_STATUS_COMPLETED) return 'completed';
  return FAILED.includes(code) ? 'failed' : 'underWay';
}

/** What customers are told of a movement. */
export type ResultKind = 'SUCCESS' | 'ERROR' | 'PENDING';

/** Under way, and accepted by the exchange: customers are told that it went well. */
const ACCEPTED: readonly string[] = [codes.TXN_STATUS_PENDING, codes.TXN_STATUS_PROCESSING];

export function getSimplifiedTransactionStatus(status: Status): ResultKind {
  const outcome = getOutcome(status);
  if (outcome === 'failed') return 'ERROR';
  return outcome === 'completed' || ACCEPTED.includes(status?.toUpperCase() ?? '') ? 'SUCCESS' : 'PENDING';
}

/** The end of the keys of a result's texts: "balance__trade__swap__success". */
export function resultKeyOf({ gateway, txn_class, txn_type, status }: Transaction): string {
  const kind = getSimplifiedTransactionStatus(status);
  return [gateway.replaceAll('-', '_'), txn_class, txn_type, kind].join('__').toLowerCase();
}
