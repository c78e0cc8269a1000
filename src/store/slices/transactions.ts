import { transactionsConstants } from '../constants/transactionsConstants';
import { createSliceReducer } from '../slice';

/** Details that depend on the kind of transaction; each may be missing. */
interface TransactionExtraData {
  counterparty_full_name?: string;
  counterparty_cuit?: string;
  counterparty_cbu?: string;
  /** The other customer of a transfer to a payment handle. The handle itself isn't recorded. */
  contact_first_name?: string;
  contact_last_name?: string;
  coelsa_txn_id?: string;
  source_account?: string;
  source_currency?: string;
  total_amount_usd?: string;
  /** The fee of a swap, in `source_currency`. */
  fee?: string;
  fee_amount?: string;
  fee_percentage?: string;
  fixed_fee?: string;
  /** The amount that was converted into coins, in `source_currency`. */
  fiat_crypto_conversion_executed?: string;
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

/**
 * An entry of the customer's transaction history. Amounts, rates and fees are decimal strings. What the
 * amounts mean depends on the kind of transaction:
 *
 * | example | `currency_pair` | `crypto_amount` | `amount` | `currency` |
 * |---|---|---|---|---|
 * | purchase or sale of BTC | BTC_ARS | the coins | the money | ARS |
 * | swap of BTC into ETH | BTC_ETH | the BTC debited | the ETH credited | ETH |
 * | payment of a merchant in BRL with BTC | BTC_BRL | the BTC debited | the BRL paid | BRL |
 * | any other transfer of BTC | BTC_ARS | the coins | their value | ARS, the customer's own money |
 * | BTC paid by card, or received as a reward | BTC_BTC | empty | the coins | BTC |
 * | any transfer of money | ARS_ARS | empty | the money | ARS |
 *
 * `getMovedCurrency` (`src/money/transactions/transactionModel.ts`) returns the first currency of the pair.
 */
export interface Transaction {
  id: string;
  /**
   * Card payments and deposits into DeFi are a "WITHDRAWAL" too, and transfers to the trading account a "SEND".
   * Only `gateway` tells them apart.
   */
  txn_type: string;
  txn_class: string;
  /** "COM" completed, "PEN" pending, "PRO" processing, "CAN" cancelled ... */
  status: string;
  /** The payment method, such as "balance" for trades and for transfers to a payment handle. */
  gateway: string;
  gateway_data: Record<string, unknown> | null;
  currency_pair: string;
  amount: string;
  crypto_amount: string;
  /** The currency of `amount`, `fee` and `total`. */
  currency: string;
  rate_currency: string;
  /**
   * For coins sent to an address, the value of `network_fee`. 0 if the fee is in `alt_fee` or, for swaps, in
   * `extra_data`.
   */
  fee: string;
  alt_fee: string | null;
  alt_fee_currency: string | null;
  /** Less than `amount` if the fee was deducted from it, more if the fee was added. */
  total: string;
  /** The value in dollars. */
  txn_money: string;
  date_created: string;
  expiring_date: string;
  description: string;
  origin: string;
  destiny: string;
  address_from: string | null;
  /** Can also be a Lightning invoice, which can be paid only once. */
  address_to: string | null;
  address_to_memo: string | null;
  network: string | null;
  network_standard: string | null;
  /** In the coin that was sent. Only for sends to an address. */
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
   * Why the last list couldn't be loaded, or the last transaction couldn't be created or cancelled: a text or
   * the whole error object. False if there was no failure.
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
