import { transactionsConstants } from '../constants/transactionsConstants';
import { createSliceReducer } from '../slice';

/** Details that depend on the kind of transaction; each may be missing. */
interface TransactionExtraData {
  counterparty_full_name?: string;
  counterparty_cuit?: string;
  counterparty_cbu?: string;
  contact_first_name?: string;
  contact_last_name?: string;
  coelsa_txn_id?: string;
  source_account?: string;
  source_currency?: string;
  total_amount_usd?: string;
  fee?: string;
  fee_amount?: string;
  fee_percentage?: string;
  fixed_fee?: string;
  fiat_crypto_conversion_executed?: boolean;
  /** The reason that the sender has typed for a Lightning payment. Only in the sender's transaction. */
  ln_invoice_desc?: string;
  /** Written by the back end. No payment request contains it. */
  description?: string;
  /** The reason that the sender has typed for a transfer to a payment handle. The receiver sees it too. */
  reason?: string;
  provider_txn_id?: string;
  /** Why the payment of a merchant's QR code has failed. */
  detail?: string;
}

/** An entry of the customer's transaction history. Amounts, rates and fees are decimal strings. */
export interface Transaction {
  id: string;
  txn_type: string;
  txn_class: string;
  /** "COM" completed, "PEN" pending, "PRO" processing, "CAN" cancelled ... */
  status: string;
  /** The payment method, or "balance" for trades. */
  gateway: string;
  gateway_data: Record<string, unknown> | null;
  /**
   * For buys and sells, the crypto-currency and the local currency; for swaps, the debited and the credited
   * currency.
   */
  currency_pair: string;
  /**
   * For buys and sells, the amount in local currency; for swaps, the credited amount; otherwise the amount in
   * `currency`.
   */
  amount: string;
  /** For buys and sells, the amount in crypto-currency; for swaps, the debited amount; otherwise empty. */
  crypto_amount: string;
  /** The currency of `amount`, `fee` and `total`. */
  currency: string;
  rate_currency: string;
  fee: string;
  alt_fee: string | null;
  alt_fee_currency: string | null;
  total: string;
  txn_money: string;
  date_created: string;
  expiring_date: string;
  description: string;
  origin: string;
  destiny: string;
  address_from: string | null;
  address_to: string | null;
  address_to_memo: string | null;
  network: string | null;
  network_standard: string | null;
  network_fee: string | null;
  amount_network_fee: string | null;
  txn_hash: string | null;
  txn_hash_url: string | null;
  balance_transfer_hash: string | null;
  barcode: { content: string } | null;
  reference_code: string | null;
  reference_id: string | null;
  /** URL of the page on which a pending payment is made. */
  redirect: string | null;
  invoice_pdf: string | null;
  voucher_pdf?: string | null;
  investment_id: string | number | null;
  is_swap: boolean | null;
  phone_refill: Record<string, unknown> | null;
  extra_data?: TransactionExtraData;
}

export interface TransactionsState {
  data: { data: Transaction[]; _pagination: { next?: string | null } | null };
  isLoading: boolean;
  success: boolean;
  fetched: boolean;
  /** Unix time in seconds at which the list was loaded. */
  updatedAt: string | null;
  /**
   * Why the last list couldn't be loaded or the last transaction couldn't be created: a text or the whole
   * error object. False if there was no failure.
   */
  error: unknown;
  createIsLoading: boolean;
  createTxnSuccess: boolean;
  /** The transaction created, loaded or cancelled last. */
  txn: Transaction | null;
  /** One transaction is being loaded. */
  isLoadingTxn?: boolean;
  sellAmount?: string | number;
  sellCryptoAmount?: string | number;
}

const initialState: TransactionsState = {
  data: { data: [], _pagination: null },
  isLoading: false,
  success: false,
  fetched: false,
  updatedAt: null,
  error: false,
  createIsLoading: false,
  createTxnSuccess: false,
  txn: null,
  isLoadingTxn: undefined,
  sellAmount: undefined,
  sellCryptoAmount: undefined,
};

export const transactions = createSliceReducer(initialState, ({ load, set, setWithPayload, storeDataAs }) => {
  const setAmountField =
    (field: 'sellAmount' | 'sellCryptoAmount') =>
    (state: TransactionsState, { amount }: { amount: string | number }): TransactionsState => ({
      ...state,
      createIsLoading: false,
      error: false,
      [field]: amount,
    });

  return {
    ...load({
      request: transactionsConstants.GET_TRANSACTIONS,
      success: transactionsConstants.GET_TRANSACTIONS_SUCCESS,
      failure: transactionsConstants.GET_TRANSACTIONS_FAILURE,
      reset: transactionsConstants.TRANSACTIONS_RESET,
    }),

    [transactionsConstants.CREATE_TRANSACTION_REQUEST]: set({
      createIsLoading: true,
      error: false,
      createTxnSuccess: false,
    }),
    [transactionsConstants.CREATE_TRANSACTION_SUCCESS]: storeDataAs('txn', {
      createIsLoading: false,
      error: false,
      createTxnSuccess: true,
    }),
    // The transaction may have been created despite the failure, so the list must be loaded again.
    [transactionsConstants.CREATE_TRANSACTION_FAILURE]: setWithPayload(
      { createIsLoading: false, createTxnSuccess: false, fetched: false },
      'error',
    ),
    [transactionsConstants.CREATE_TRANSACTION_RESET]: set({
      error: false,
      createTxnSuccess: false,
      txn: null,
      createIsLoading: false,
    }),
    [transactionsConstants.SET_SELL_AMOUNT]: setAmountField('sellAmount'),
    [transactionsConstants.SET_SELL_CRYPTO_AMOUNT]: setAmountField('sellCryptoAmount'),

    [transactionsConstants.GET_TRANSACTION]: set({ isLoadingTxn: true }),
    [transactionsConstants.GET_TRANSACTION_SUCCESS]: storeDataAs('txn', { isLoadingTxn: false }),
    [transactionsConstants.GET_TRANSACTION_FAILURE]: set({ isLoadingTxn: false }),

    // Marks the list as loading: a reload follows the cancellation.
    [transactionsConstants.CANCEL_TRANSACTION]: set({ isLoading: true }),
    [transactionsConstants.CANCEL_TRANSACTION_SUCCESS]: storeDataAs('txn', { isLoading: false }),
    [transactionsConstants.CANCEL_TRANSACTION_FAILURE]: setWithPayload({ isLoading: false }, 'error'),
  };
});
