import { removeDuplicates } from '@/lib/core/removeDuplicates';
import { transactionsConstants } from '@/store/constants/transactionsConstants';
import { type AppAction, discardData } from '@/store/slice';
import type { Transaction, TransactionsState } from '@/store/slices/transactions';
import { type AppThunk, store } from '@/store/store';
import type { Change } from '../change';
import { endpoints } from '../endpoints';
import { host, trackEvent } from '../host';
import { createLatestRequest } from '../latest';
import { type LoadOutcome, load, SKIPPED_LOAD } from '../load';
import { loadUnresolvedPayments, storePaymentDetails } from '../pendingPayments';
import { type ApiResponse, UnusableResponse } from '../request/answer';
import type { FetchApi } from '../request/FetchApi';
import { discardAndReloadBalances } from './balanceActions';

type TransactionPage = TransactionsState['data'];

/** Query parameters: `limit`, `offset`, `currency` or `fiat`, `txn_type`. */
type TransactionQuery = Record<string, string | number>;

const lists = createLatestRequest();

/**
 * Loads transactions. A stored list that is still fresh answers any query, so use `forceFetch` if the result
 * has to match `query`.
 */
export const getTransactions = (query: TransactionQuery = {}, forceFetch = false) =>
  load({
    request: transactionsConstants.GET_TRANSACTIONS,
    send: (api, signal) => {
      const parameters = Object.entries(query).map(([name, value]) => `${name}=${value}`);
      return api.get<TransactionPage>(`${endpoints.txsUrl}?${parameters.join('&')}`, { signal });
    },
    success: transactionsConstants.GET_TRANSACTIONS_SUCCESS,
    failure: transactionsConstants.GET_TRANSACTIONS_FAILURE,
    forceFetch,
    skipIf: ({ transactions }) => transactions.isLoading,
    latest: lists,
  });

const reloadMoneyData = (): AppThunk<Promise<unknown>> => async (dispatch) => {
  // Clears the stored list, so that the next load requests a new one.
  dispatch(discardData(transactionsConstants.GET_TRANSACTIONS_FAILURE));
  await host.onMoneyMoved();
};

/**
 * For requests that move money: all data about money is reloaded afterwards, and no other payment can be sent
 * meanwhile.
 */
export const paymentChange: Change = {
  reload: reloadMoneyData,
  reloadIfUnknown: () => discardAndReloadBalances(reloadMoneyData),
  movesMoney: true,
};

/**
 * Reloads the balances if a payment from before a restart or from another tab is still in progress. Until its
 * outcome is known, the balances are uncertain.
 */
export const reloadIfPaymentsUnresolved = (): AppThunk<Promise<void>> => async (dispatch) => {
  const unresolvedPayments = await loadUnresolvedPayments();
  if (unresolvedPayments.length > 0) await dispatch(discardAndReloadBalances(reloadMoneyData));
};

/** Loads the next page and appends it to the list, which keeps the age of its first page. */
export const getNextTransactionsAppended =
  (limit: number): AppThunk<Promise<LoadOutcome<{ data: TransactionPage }>>> =>
  async (dispatch, getState) => {
    const { data: stored, isLoading, updatedAt } = getState().transactions;
    const next = stored._pagination?.next;
    if (isLoading || !next) return SKIPPED_LOAD;
    return dispatch(
      load({
        request: transactionsConstants.GET_TRANSACTIONS,
        key: transactionsConstants.GET_TRANSACTIONS_APPENDED,
        send: (api, signal) =>
          api.get<TransactionPage>(next.replace('limit=10', `limit=${limit}`), { signal }),
        success: ({ data: page }) => {
          const transactions = removeDuplicates([...stored.data, ...(page.data ?? [])]);
          return {
            type: transactionsConstants.GET_TRANSACTIONS_SUCCESS,
            payload: { data: { ...page, data: transactions }, updatedAt },
          };
        },
        failure: transactionsConstants.GET_TRANSACTIONS_FAILURE,
        latest: lists,
      }),
    );
  };

export interface TransactionBody {
  /** "BUY", "SELL", "SWAP" … */
  txn_type: string;
  /**
   * Plain digits if it is sent to somebody, otherwise a number (`toRequestNumber`). Not set when a merchant is
   * paid, since the quote contains the amount.
   */
  amount?: string | number;
  currency?: string;
  /** "BTC_ARS" */
  currency_pair?: string;
  /** The id of the quote. */
  promise?: string;
  gateway?: string;
  gateway_data?: Record<string, unknown>;
  /** Whether the fee is paid in the reward coin. */
  alternative_fee?: boolean;
  otp_code?: string;
  /** The receiving address, if coins are sent to one. */
  address_to?: string;
  network_fee?: string;
}

/**
 * Sends a payment; most kinds of payment use this endpoint. Call this only inside `useCreateTransaction` or
 * `change`, which prevent a second payment. A response without an id names no transaction, so it counts as a
 * failure.
 */
export async function postTransaction(
  api: FetchApi,
  body: TransactionBody,
): Promise<ApiResponse<Transaction> | undefined> {
  await storePaymentDetails(body.txn_type, body.gateway, body.amount);
  const response = await api.post<Transaction>(endpoints.txsUrl, body);
  if (response && !response.data?.id) throw new UnusableResponse('a payment');
  if (response) host.onTransactionCreated(response.data);
  return response;
}

/** Same as `postTransaction`, but also reports a created purchase, sale or swap to analytics. */
export async function postTrade(api: FetchApi, body: TransactionBody) {
  const response = await postTransaction(api, body);
  if (response) trackTrade(body, response.data);
  return response;
}

function trackTrade(body: TransactionBody, { txn_money, id }: Transaction): void {
  const { txn_type, currency_pair, currency = '' } = body;
  if (!['BUY', 'SELL', 'SWAP'].includes(txn_type)) return;
  const [base = '', quote = ''] = currency_pair?.split('_') ?? [currency, currency];
  const username = store.getState().user.data?.email;
  if (txn_type === 'BUY') trackEvent((events) => events.button_buy_completed(username));
  trackEvent((events) => events.tradeEvent(txn_type, quote, base, txn_money, id));
  trackEvent((events) => events.purchase(txn_money, id));
}

export const createTxnReset = (): AppAction => ({ type: transactionsConstants.CREATE_TRANSACTION_RESET });
