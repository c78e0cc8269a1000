import { payConstants } from '@/store/constants/payConstants';
import type { AppAction } from '@/store/slice';
import type { PayPromise, ReadPayment } from '@/store/slices/pay';
import type { Transaction } from '@/store/slices/transactions';

/**
 * The payment screens send their requests themselves. These actions only record the outcomes in the store.
 */
const step = (type: string) => (): AppAction => ({ type, payload: {} });
const answered =
  <Answer>(type: string) =>
  (data: Answer): AppAction => ({ type, payload: { data } });

export const readQrRequest = step(payConstants.READ_QR_REQUEST);
export const readQrSuccess = answered<ReadPayment>(payConstants.READ_QR_SUCCESS);
export const readQrFailure = step(payConstants.READ_QR_FAILURE);

export const readIdRequest = step(payConstants.READ_ID_REQUEST);
export const readIdSuccess = answered<ReadPayment>(payConstants.READ_ID_SUCCESS);
export const readIdFailure = step(payConstants.READ_ID_FAILURE);

export const payPromiseRequest = step(payConstants.PAY_PROMISE_REQUEST);
export const payPromiseSuccess = answered<PayPromise>(payConstants.PAY_PROMISE_SUCCESS);
export const payPromiseFailure = step(payConstants.PAY_PROMISE_FAILURE);

export const payTransactionRequest = step(payConstants.PAY_TRANSACTION_REQUEST);
export const payTransactionSuccess = answered<Transaction>(payConstants.PAY_TRANSACTION_SUCCESS);
export const payTransactionFailure = step(payConstants.PAY_TRANSACTION_FAILURE);

export const setFromCurrency = (currency: string): AppAction => ({
  type: payConstants.SET_FROM_CURRENCY,
  payload: { currency },
});

export const setToAmount = (amount: number): AppAction => ({
  type: payConstants.SET_TO_AMOUNT,
  payload: { amount },
});

export const resetStore = step(payConstants.PAY_RESET_STORE);
