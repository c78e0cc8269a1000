import { transactionsConstants } from '@/store/constants/transactionsConstants';
import type { AppAction } from '@/store/slice';
import type { Transaction, TransactionsState } from '@/store/slices/transactions';
import type { AppThunk } from '@/store/store';
import { endpoints } from '../endpoints';
import { countEvent } from '../host';
import { createLatest } from '../latest';
import { type LoadOutcome, load } from '../load';
import { payOnce } from '../payOnce';
import { ApiFailure, orFailure } from '../request/answer';
import { createApi } from '../request/createApi';
import { getBalances, getVorrelBalance } from './balanceActions';

type TransactionPage = TransactionsState['data'];

/** `limit`, `offset`, `currency` or `fiat`, `txn_type`. */
export type TransactionQuery = Record<string, string | number>;

/** A list that is fresh answers any query: force the one that must be its own. */
export const getTransactions = (query: TransactionQuery = {}, forceFetch = false) =>
  load({
    request: transactionsConstants.GET_TRANSACTIONS,
    send: (api) => {
      const parameters = Object.entries(query).map(([name, value]) => `${name}=${value}`);
      return api.get<TransactionPage>(`${endpoints.txsUrl}?${parameters.join('&')}`);
    },
    success: transactionsConstants.GET_TRANSACTIONS_SUCCESS,
    failure: transactionsConstants.GET_TRANSACTIONS_FAILURE,
    forceFetch,
    skipIf: ({ transactions }) => transactions.isLoading,
  });

/** The next page, joined to the list; the list stays as old as its first page. */
export const getNextTransactionsAppended =
  (limit: number): AppThunk<Promise<LoadOutcome<{ data: TransactionPage }>>> =>
  async (dispatch, getState) => {
    const { data: held, isLoading, updatedAt } = getState().transactions;
    const next = held._pagination?.next;
    if (isLoading || !next) return undefined;
    return dispatch(
      load({
        request: transactionsConstants.GET_TRANSACTIONS,
        key: transactionsConstants.GET_TRANSACTIONS_APPENDED,
        send: (api) => api.get<TransactionPage>(next.replace('limit=10', `limit=${limit}`)),
        success: ({ data: page }) => ({
          type: transactionsConstants.GET_TRANSACTIONS_SUCCESS,
          payload: { data: { ...page, data: [...held.data, ...(page.data ?? [])] }, updatedAt },
        }),
        failure: transactionsConstants.GET_TRANSACTIONS_FAILURE,
      }),
    );
  };

const details = createLatest();

export const getTransactionById = (id: string) =>
  load({
    request: transactionsConstants.GET_TRANSACTION,
    send: (api, signal) => api.get<Transaction>(`${endpoints.txsUrl}${id}/`, { signal }),
    success: transactionsConstants.GET_TRANSACTION_SUCCESS,
    failure: transactionsConstants.GET_TRANSACTION_FAILURE,
    latest: details,
  });

export interface TransactionBody {
  /** "BUY", "SELL", "SWAP" … */
  txn_type: string;
  /** Plain digits. */
  amount: string;
  currency?: string;
  /** "BTC_ARS" */
  currency_pair?: string;
  /** The id of the quote. */
  promise?: string;
  gateway?: string;
  gateway_data?: Record<string, unknown>;
  /** The fee is paid in the reward coin. */
  alternative_fee?: boolean;
  otp_code?: string;
}

/**
 * Moves money, once: a second call does nothing while the first is under way, and nothing here tries again. A failure
 * without an answer may still have moved it. The caller shows failures; `error` is the server's text or its whole body.
 */
export const createTxn =
  (body: TransactionBody): AppThunk<Promise<LoadOutcome<{ data: Transaction }>>> =>
  async (dispatch, getState) => {
    const creation = load({
      request: transactionsConstants.CREATE_TRANSACTION_REQUEST,
      send: (api) => api.post<Transaction>(endpoints.txsUrl, body),
      success: transactionsConstants.CREATE_TRANSACTION_SUCCESS,
      failure: ({ data }) => ({
        type: transactionsConstants.CREATE_TRANSACTION_FAILURE,
        payload: { error: data.detail ?? data },
      }),
    });
    const outcome = await payOnce(() => dispatch(creation));
    if (outcome?.type === transactionsConstants.CREATE_TRANSACTION_SUCCESS) {
      countTrade(body, outcome.payload?.data, getState().user.data?.email);
      dispatch(getBalances(false, true));
      dispatch(getVorrelBalance());
    }
    return outcome;
  };

function countTrade(body: TransactionBody, transaction: Transaction | undefined, username?: string): void {
  const { txn_type, currency_pair, currency = '' } = body;
  if (!transaction || !['BUY', 'SELL', 'SWAP'].includes(txn_type)) return;
  const [base = '', quote = ''] = currency_pair?.split('_') ?? [currency, currency];
  const { txn_money, id } = transaction;
  if (txn_type === 'BUY') countEvent((events) => events.button_buy_completed(username));
  countEvent((events) => events.tradeEvent(txn_type, quote, base, txn_money, id));
  countEvent((events) => events.purchase(txn_money, id));
}

export const createTxnReset = (): AppAction => ({ type: transactionsConstants.CREATE_TRANSACTION_RESET });

export const cancelTransaction =
  (id: string): AppThunk<Promise<LoadOutcome<{ data: Transaction }>>> =>
  async (dispatch) => {
    const outcome = await dispatch(
      load({
        request: transactionsConstants.CANCEL_TRANSACTION,
        send: (api) => api.post<Transaction>(`${endpoints.txsUrl}${id}/cancel/`),
        success: transactionsConstants.CANCEL_TRANSACTION_SUCCESS,
        failure: ({ data }) => ({
          type: transactionsConstants.CANCEL_TRANSACTION_FAILURE,
          payload: { error: data },
        }),
      }),
    );
    if (outcome?.type === transactionsConstants.CANCEL_TRANSACTION_SUCCESS) {
      dispatch(getTransactions({ limit: '10', offset: '0' }, true));
      dispatch(getBalances(false, true));
    }
    return outcome;
  };

/** A quote for an amount. Not for the store; a failure resolves with its record. */
export const swapPromise =
  <Quote>(body: Record<string, unknown>): AppThunk<Promise<Quote | ApiFailure>> =>
  async () => {
    const answer = await orFailure(async () => {
      const api = await createApi(transactionsConstants.CANCEL_TRANSACTION);
      return api.post<Quote>(endpoints.promiseSwap, body);
    });
    return answer instanceof ApiFailure ? answer : answer.data;
  };

export const setSellAmount = (amount: string | number): AppAction => ({
  type: transactionsConstants.SET_SELL_AMOUNT,
  payload: { amount },
});

export const setSellCryptoAmount = (amount: string | number): AppAction => ({
  type: transactionsConstants.SET_SELL_CRYPTO_AMOUNT,
  payload: { amount },
});
