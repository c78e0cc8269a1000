/** Kinds of card movements. */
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

/** One movement as the card service sends it. Amounts have no sign. */
export interface CardMovement {
  id: string | number;
  /** One of the kinds above, or one that a newer service knows. */
  type: string;
  state: string;
  created_at: string;
  /** Of the purchase. */
  date?: string | null;
  /** The shop, or whoever else it comes from. */
  origin?: string | null;
  /** In the local money. */
  amount: Amount;
  local_currency: string;
  /** What the card has paid with. */
  selected_currency?: string | null;
  selected_currency_amount?: Amount;
  /** The card's last digits. */
  card_num?: string | null;
  /** Local money for one unit of what the card has paid with. */
  rate?: Amount;
  fee_percentage?: Amount;
  fee_amount_currency?: Amount;
  fee_amount_local?: Amount;
  total_amount_currency?: Amount;
  total_amount_local?: Amount;
  cashback_id?: string | number | null;
}

/** A purchase and what came back from it may go by one id. */
export const keyOf = ({ type, id }: CardMovement): string => `${type} ${id}`;

const { CASHBACK, CASHBACK_CHARGEBACK } = CARD_MOVEMENTS_TRANSACTION_TYPES_ENUM;

/** What came back from purchases, or was taken back, has a list of its own. */
export const isCashback = ({ type }: CardMovement): boolean =>
  type === CASHBACK || type === CASHBACK_CHARGEBACK;
