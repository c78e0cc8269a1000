/** A transaction of the card as its holder sees it. Amounts are texts in plain digits, without a sign. */
export interface CardMovement {
  id: string;
  type: 'standard' | 'withdrawal' | 'cashback' | 'cashback_chargeback' | 'credit_adjustment';
  state: 'success' | 'rejected_by_zelto' | 'rejected_by_provider' | 'cancelled';
  created_at: string;
  date: string;
  origin: string;
  amount: string;
  local_currency: string;
  selected_currency: string;
  selected_currency_amount: string;
  card_num: string;
  /** The rate and the following fees and totals are absent if the purchase was paid in the local currency. */
  rate?: string;
  fee_percentage?: string;
  fee_amount_currency?: string;
  fee_amount_local?: string;
  total_amount_currency?: string;
  total_amount_local?: string;
  /** Links a purchase with the cashback that it earned. */
  cashback_id: string | null;
}
