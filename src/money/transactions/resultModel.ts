import { ApiFailure } from '@/api/request/answer';
import { i18n } from '@/i18n/i18n';
import { transactionStatuses as codes, failedStatuses } from '@/store/constants/transactionStates';
import type { Transaction } from '@/store/slices/transactions';

type Status = string | null | undefined;

export type MovementStage = 'completed' | 'failed' | 'underWay';

/**
 * How a movement stands. Money that is held or in an unknown state is under way: whoever reads of a failure sends it
 * again.
 */
export function getOutcome(status: Status): MovementStage {
  const code = status?.toUpperCase() ?? '';
  if (code === codes.TXN_STATUS_COMPLETED) return 'completed';
  return failedStatuses.includes(code) ? 'failed' : 'underWay';
}

/** For whoever shows no result that follows the movement: one that the exchange has refused at once is a refusal. */
export function unlessRefused<Movement extends { status?: string }>(movement: Movement): Movement {
  if (getOutcome(movement.status) !== 'failed') return movement;
  throw new ApiFailure({ detail: i18n.t('transaction_result_subtitle__error') }, 400);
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
