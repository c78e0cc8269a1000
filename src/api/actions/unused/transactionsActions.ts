import { transactionsConstants } from '@/store/constants/transactionsConstants';
import type { AppAction } from '@/store/slice';
import type { Transaction } from '@/store/slices/transactions';
import type { AppThunk } from '@/store/store';
import { endpoints } from '../../endpoints';
import { createLatestRequest } from '../../latest';
import { type LoadOutcome, load } from '../../load';
import { getErrorMessage, getResponseOrFailure } from '../../outcome';
import { ApiFailure } from '../../request/answer';
import { createApi } from '../../request/createApi';
import { paymentChange, postTrade, type TransactionBody } from '../transactionsActions';

export * from '../transactionsActions';

const details = createLatestRequest();

/** Loads a transaction into the store. Screens use `useGetTransaction` instead. */
export const getTransactionById = (id: string) =>
  load({
    request: transactionsConstants.GET_TRANSACTION,
    send: (api, signal) => api.get<Transaction>(`${endpoints.txsUrl}${id}/`, { signal }),
    success: transactionsConstants.GET_TRANSACTION_SUCCESS,
    failure: transactionsConstants.GET_TRANSACTION_FAILURE,
    latest: details,
  });

/** Creates the failure action with a text that the screens show as it is. */
const createFailureAction =
  <Type extends string>(type: Type) =>
  (failure: ApiFailure) => ({
    type,
    payload: { error: getErrorMessage(failure) },
  });

/**
 * Sends a payment. If it is refused, the caller has to show the reason. Screens use `useCreateTransaction`
 * instead.
 */
export const createTxn =
  (body: TransactionBody): AppThunk<Promise<LoadOutcome<{ data: Transaction }>>> =>
  (dispatch) =>
    dispatch(
      load({
        request: transactionsConstants.CREATE_TRANSACTION_REQUEST,
        send: (api) => postTrade(api, body),
        success: transactionsConstants.CREATE_TRANSACTION_SUCCESS,
        failure: createFailureAction(transactionsConstants.CREATE_TRANSACTION_FAILURE),
        changes: paymentChange,
      }),
    );

export const cancelTransaction = (id: string) =>
  load({
    request: transactionsConstants.CANCEL_TRANSACTION,
    send: (api) => api.post<Transaction>(`${endpoints.txsUrl}${id}/cancel/`),
    success: transactionsConstants.CANCEL_TRANSACTION_SUCCESS,
    failure: createFailureAction(transactionsConstants.CANCEL_TRANSACTION_FAILURE),
    changes: { ...paymentChange, isIdempotent: true },
  });

/**
 * Requests a quote for an amount. Writes nothing to the store, and resolves with an `ApiFailure` if the
 * request fails. Screens use `useSwapQuote` instead.
 */
export const swapPromise =
  <Quote>(body: Record<string, unknown>): AppThunk<Promise<Quote | ApiFailure>> =>
  async () => {
    const response = await getResponseOrFailure(async () => {
      const api = await createApi(transactionsConstants.CANCEL_TRANSACTION);
      return api.post<Quote>(endpoints.promiseSwap, body);
    });
    return response instanceof ApiFailure ? response : response.data;
  };

export const setSellAmount = (amount: string | number): AppAction => ({
  type: transactionsConstants.SET_SELL_AMOUNT,
  payload: { amount },
});

export const setSellCryptoAmount = (amount: string | number): AppAction => ({
  type: transactionsConstants.SET_SELL_CRYPTO_AMOUNT,
  payload: { amount },
});
