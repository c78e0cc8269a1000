import { payConstants } from '@/store/constants/payConstants';
import type { ActionType, AppAction, DataOf } from '@/store/slice';

/**
 * The payment screens send their requests themselves. These actions only record the outcomes in the store.
 */
const createAction =
  <Type extends ActionType>(type: Type) =>
  () => ({ type, payload: {} });
const createDataAction =
  <Type extends ActionType>(type: Type) =>
  (data: DataOf<Type>) => ({ type, payload: { data } });

export const readQrRequest = createAction(payConstants.READ_QR_REQUEST);
export const readQrSuccess = createDataAction(payConstants.READ_QR_SUCCESS);
export const readQrFailure = createAction(payConstants.READ_QR_FAILURE);

export const readIdRequest = createAction(payConstants.READ_ID_REQUEST);
export const readIdSuccess = createDataAction(payConstants.READ_ID_SUCCESS);
export const readIdFailure = createAction(payConstants.READ_ID_FAILURE);

export const payPromiseRequest = createAction(payConstants.PAY_PROMISE_REQUEST);
export const payPromiseSuccess = createDataAction(payConstants.PAY_PROMISE_SUCCESS);
export const payPromiseFailure = createAction(payConstants.PAY_PROMISE_FAILURE);

export const payTransactionRequest = createAction(payConstants.PAY_TRANSACTION_REQUEST);
export const payTransactionSuccess = createDataAction(payConstants.PAY_TRANSACTION_SUCCESS);
export const payTransactionFailure = createAction(payConstants.PAY_TRANSACTION_FAILURE);

export const setFromCurrency = (currency: string): AppAction => ({
  type: payConstants.SET_FROM_CURRENCY,
  payload: { currency },
});

export const setToAmount = (amount: number): AppAction => ({
  type: payConstants.SET_TO_AMOUNT,
  payload: { amount },
});

export const resetStore = createAction(payConstants.PAY_RESET_STORE);
