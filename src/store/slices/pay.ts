import { time } from '@zelto/core-library';
import { cleanName } from '@/lib/core/strings';
import { payConstants } from '../constants/payConstants';
import { createSliceReducer } from '../slice';
import type { Transaction } from './transactions';

interface PayState {
  /** A QR code or a payment id is being read. */
  loading: boolean;
  /** The last step succeeded. */
  result: boolean;
  payData: {
    gateway: string;
    toAmount: number;
    toCurrency: string;
    fromAmount: number;
    fromCurrency: string;
    description: string;
    /** Only of QR payments. */
    merchant: string;
    destinationPaymentId: string;
    rate: number;
    promiseUuid: string;
  };
  transactionResponse: {
    datetime: Date;
    id: string | number;
    status: string;
    invoicePdf: string | null;
    providerId?: string;
    errorDetail?: string;
  };
}

/** The payment that a QR code or a payment id stands for. */
export interface PaymentDetails {
  data: {
    gateway: string;
    payment_data: {
      amount: string | number;
      currency: string;
      description: string;
      destination_payment_id: string;
      merchant?: string;
    };
  };
}

/** The quote of a payment. */
export interface PayPromise {
  uuid: string;
  /** How much of the payment's currency one unit of the paying currency is worth. */
  rate: string | number;
}

const initialState: PayState = {
  loading: false,
  result: false,
  payData: {
    gateway: '',
    toAmount: 0,
    toCurrency: '',
    fromAmount: 0,
    fromCurrency: '',
    description: '',
    merchant: '',
    destinationPaymentId: '',
    rate: 0,
    promiseUuid: '',
  },
  transactionResponse: {
    datetime: new Date(),
    id: 0,
    status: '',
    invoicePdf: '',
    providerId: '',
    errorDetail: '',
  },
};

const withPayData = (state: PayState, changes: Partial<PayState['payData']>): PayState => ({
  ...state,
  payData: { ...state.payData, ...changes },
});

const withPayment = (state: PayState, { data: { gateway, payment_data } }: PaymentDetails): PayState => ({
  ...withPayData(state, {
    gateway,
    toAmount: Number(payment_data.amount),
    toCurrency: payment_data.currency,
    description: payment_data.description,
    destinationPaymentId: payment_data.destination_payment_id,
  }),
  loading: false,
  result: true,
});

export const pay = createSliceReducer(initialState, ({ set }) => {
  const fail = set({ loading: false, result: false });

  return {
    [payConstants.READ_QR_REQUEST]: set({ loading: true }),
    [payConstants.READ_QR_SUCCESS]: (state, { data }: { data: PaymentDetails }) => {
      const merchant = cleanName(data.data.payment_data.merchant);
      return withPayData(withPayment(state, data), { merchant });
    },
    [payConstants.READ_QR_FAILURE]: fail,
    [payConstants.READ_ID_REQUEST]: set({ loading: true }),
    [payConstants.READ_ID_SUCCESS]: (state, { data }: { data: PaymentDetails }) => withPayment(state, data),
    [payConstants.READ_ID_FAILURE]: fail,

    [payConstants.PAY_PROMISE_SUCCESS]: (state, { data }: { data: PayPromise }) => ({
      ...withPayData(state, { rate: Number(data.rate), promiseUuid: data.uuid }),
      loading: false,
      result: true,
      // A new payment starts here. If its response is lost, that of the previous payment must not be shown.
      transactionResponse: initialState.transactionResponse,
    }),
    [payConstants.PAY_PROMISE_FAILURE]: fail,

    [payConstants.PAY_TRANSACTION_SUCCESS]: (state, { data }: { data: Transaction }) => ({
      ...state,
      loading: false,
      result: true,
      transactionResponse: {
        datetime: new Date(time.withUtcZone(data.date_created)),
        id: data.id,
        status: data.status,
        invoicePdf: data.invoice_pdf,
        providerId: data.extra_data?.provider_txn_id,
        errorDetail: data.extra_data?.detail,
      },
    }),

    [payConstants.SET_FROM_CURRENCY]: (state, { currency }: { currency: string }) =>
      withPayData(state, { fromCurrency: currency }),
    [payConstants.SET_TO_AMOUNT]: (state, { amount }: { amount: number }) =>
      withPayData(state, { toAmount: amount }),
    [payConstants.PAY_RESET_STORE]: () => initialState,
  };
});
