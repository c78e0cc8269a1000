import { isSameAddress } from '../core/isSameAddress';

/** The names of transactions in the history, as translation keys. */
export const TRANSACTIONS_STATUS = {
  PENDING: 'orvane_mobile_pending',
  FAILED: 'orvane_mobile_failed',
  RECEIVED: 'orvane_mobile_received',
  SENT: 'orvane_mobile_sent',
  INTERACTED: 'orvane_mobile_interacted',
  UNKNOWN: 'orvane_mobile_unknown',
  TRADED: 'orvane_mobile_traded',
  TRANSFERED: 'orvane_mobile_transfered',
  /** Not a key: there is no translation for it. */
  MINTED: 'Minted',
} as const;

export type TransactionState = 'pending' | 'failed' | 'received' | 'sent' | 'traded' | 'unknown';

export interface TransactionStatus {
  name: (typeof TRANSACTIONS_STATUS)[keyof typeof TRANSACTIONS_STATUS];
  state?: TransactionState;
  /** Sent, received or traded, even if `state` is "pending" or "failed". */
  direction?: TransactionState;
}

interface Movement {
  /** The back end's word for the direction, such as "receive_eth", if it gives one. */
  interactionTsx?: string;
  addressFrom?: string;
  addressTo?: string | null;
  userAddress?: string;
  statusTsx?: string;
}

const RECEIVING = ['receive', 'receive_eth', 'receive_currency'];
const SENDING = ['send', 'send_eth', 'send_currency'];

const COMPLETED = /^(mined|confirmed|completed|success|successful)$/i;
/** A mined transaction has failed if its status is 0. */
const FAILED = /^(failed|failure|error|reverted|rejected|dropped|cancell?ed|0|0x0)$/i;

/**
 * Returns the status of a pending or failed transaction, or undefined for a completed one. A transaction with
 * an unknown status is shown as pending.
 */
export function getUnfinishedStatus(status = ''): TransactionStatus | undefined {
  if (COMPLETED.test(status)) return undefined;
  return FAILED.test(status)
    ? { name: TRANSACTIONS_STATUS.FAILED, state: 'failed' }
    : { name: TRANSACTIONS_STATUS.PENDING, state: 'pending' };
}

function directionOf({
  interactionTsx = '',
  addressFrom,
  addressTo,
  userAddress,
}: Movement): TransactionStatus {
  const isFromUser = isSameAddress(addressFrom, userAddress);
  if (RECEIVING.includes(interactionTsx) || (isSameAddress(addressTo, userAddress) && !isFromUser))
    return { name: TRANSACTIONS_STATUS.RECEIVED, state: 'received' };
  if (SENDING.includes(interactionTsx) || (isFromUser && addressTo))
    return { name: TRANSACTIONS_STATUS.SENT, state: 'sent' };
  return { name: TRANSACTIONS_STATUS.UNKNOWN, state: 'unknown' };
}

/** Returns the status of a transaction from the point of view of the wallet's owner. */
export function statusTsxFormater(movement: Movement): TransactionStatus {
  const completedStatus = directionOf(movement);
  return {
    ...completedStatus,
    ...getUnfinishedStatus(movement.statusTsx),
    direction: completedStatus.state,
  };
}
