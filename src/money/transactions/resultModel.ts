import { ApiFailure } from '@/api/request/answer';
import { i18n } from '@/i18n/i18n';
import { transactionStatuses as codes, failedStatuses } from '@/store/constants/transactionStates';
import type { Transaction } from '@/store/slices/transactions';

type Status = string | null | undefined;

export type MovementStage = 'completed' | 'failed' | 'underWay';

/**
 * Returns whether a transaction is completed, has failed or is in progress (`underWay`). Held money and
 * unknown statuses count as in progress, because customers who are told of a failure send the money again.
 */
export function getOutcome(status: Status): MovementStage {
  const code = status?.toUpperCase() ?? '';
  if (code === codes.TXN_STATUS_COMPLETED) return 'completed';
  return failedStatuses.includes(code) ? 'failed' : 'underWay';
}

/**
 * Throws if the exchange has refused the transaction at once. For flows that have no result screen for a
 * refused transaction.
 */
export function throwIfRefused<Movement extends { status?: string }>(movement: Movement): Movement {
  if (getOutcome(movement.status) !== 'failed') return movement;
  throw new ApiFailure({ detail: i18n.t('transaction_result_subtitle__error') }, 400);
}

/** The result that the customer is shown for a transaction. */
export type ResultKind = 'SUCCESS' | 'ERROR' | 'PENDING';

/**
 * Statuses of transactions that are in progress, but accepted by the exchange: customers are shown a success.
 */
const ACCEPTED_STATUSES: readonly string[] = [codes.TXN_STATUS_PENDING, codes.TXN_STATUS_PROCESSING];

export function getSimplifiedTransactionStatus(status: Status): ResultKind {
  const outcome = getOutcome(status);
  if (outcome === 'failed') return 'ERROR';
  const isSuccess = outcome === 'completed' || ACCEPTED_STATUSES.includes(status?.toUpperCase() ?? '');
  return isSuccess ? 'SUCCESS' : 'PENDING';
}

/** Returns the end of the text keys for a transaction's result, such as "balance__trade__swap__success". */
export function getResultKey({ gateway, txn_class, txn_type, status }: Transaction): string {
  const kind = getSimplifiedTransactionStatus(status);
  return [gateway.replaceAll('-', '_'), txn_class, txn_type, kind].join('__').toLowerCase();
}
