import { cleanName } from '@/lib/core/strings';
import { formatCryptoText, formatFiatText } from '@/money/card/amounts';

export const CARD_MOVEMENTS_TRANSACTION_TYPES_ENUM = {
  STANDARD: 'standard',
  WITHDRAWAL: 'withdrawal',
  CASHBACK: 'cashback',
  CANCELLATION_CHARGEBACK: 'cancellation_chargeback',
  REVERSAL_CHARGEBACK: 'reversal_chargeback',
  CASHBACK_CHARGEBACK: 'cashback_chargeback',
  STANDIN: 'standin',
  CREDIT_ADJUSTMENT: 'credit_adjustment',
} as const;

export const CARD_MOVEMENTS_TRANSACTION_STATES_ENUM = {
  IN_PROGRESS: 'in_progress',
  PENDING: 'pending',
  REJECTED_BY_ZELTO: 'rejected_by_zelto',
  REJECTED_BY_PROVIDER: 'rejected_by_provider',
  SUCCESS: 'success',
  CANCELLED: 'cancelled',
  REVERTED: 'reverted',
} as const;

type Amount = string | number | null;

/** A transaction as the card service sends it. Amounts have no sign. */
export interface CardMovement {
  id: string | number;
  /** One of the types above, or one that this version of the application doesn't know. */
  type: string;
  state: string;
  created_at: string;
  /** When the purchase was made. */
  date?: string | null;
  /** The shop, or the other party of a transaction without one. */
  origin?: string | null;
  /** In `local_currency`. */
  amount: Amount;
  local_currency: string;
  /** The currency that the card has paid with. */
  selected_currency?: string | null;
  selected_currency_amount?: Amount;
  /** The card's last digits. */
  card_num?: string | null;
  /** Price of one unit of `selected_currency` in `local_currency`. */
  rate?: Amount;
  fee_percentage?: Amount;
  fee_amount_currency?: Amount;
  fee_amount_local?: Amount;
  total_amount_currency?: Amount;
  total_amount_local?: Amount;
  cashback_id?: string | number | null;
}

/** Returns a unique key. The id alone isn't unique: a purchase and its cashback can have the same id. */
export const getCardMovementKey = ({ type, id }: CardMovement): string => `${type} ${id}`;

const { CASHBACK, CASHBACK_CHARGEBACK } = CARD_MOVEMENTS_TRANSACTION_TYPES_ENUM;

/**
 * Whether the transaction is cashback, or cashback that was taken back. Both are listed on the cashback
 * screen, apart from the payments.
 */
export const isCashback = ({ type }: CardMovement): boolean =>
  type === CASHBACK || type === CASHBACK_CHARGEBACK;

/** Returns the texts that both the list and the details of a transaction show. */
export function formatMovement(movement: CardMovement) {
  const { amount, local_currency, selected_currency, selected_currency_amount } = movement;
  const paymentCurrency = selected_currency ?? local_currency;
  return {
    origin: cleanName(movement.origin),
    /** The currency that the card has paid with. */
    paymentCurrency,
    isConverted: paymentCurrency !== local_currency,
    /** The amount in the local currency. */
    fiat: formatFiatText(amount, local_currency),
    /** The amount in the payment currency. */
    crypto: formatCryptoText(selected_currency_amount, paymentCurrency),
  };
}
