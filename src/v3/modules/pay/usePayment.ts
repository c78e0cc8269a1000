import { useCallback, useEffect } from 'react';
import { useStore } from 'react-redux';
import { payPromiseSuccess, payTransactionSuccess, setFromCurrency } from '@/api/actions/payActions';
import { paymentChange, postTransaction } from '@/api/actions/transactionsActions';
import { change } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { attempt } from '@/api/outcome';
import { createApi } from '@/api/request/createApi';
import { useRouteParams } from '@/app/shared/navigation';
import { States } from '@/components/transaction/TransactionButton';
import { useAvailableBalance } from '@/money/balances/useBalanceOf';
import { useQuote } from '@/money/quotes/useQuote';
import { useChoice } from '@/money/resources/useChoice';
import { useAutoRefresh } from '@/money/resources/useResources';
import { getOutcome, type MovementStage } from '@/money/transactions/resultModel';
import { payConstants } from '@/store/constants/payConstants';
import type { RootState } from '@/store/rootReducer';
import type { PayPromise } from '@/store/slices/pay';
import type { Transaction } from '@/store/slices/transactions';
import { useAppDispatch } from '@/store/useAppDispatch';
import { calculateCost } from './payModel';
import { rememberCurrency, useRememberedCurrency } from './rememberedCurrency';
import { usePayBalances } from './usePayBalances';

interface PayQuoteRequest {
  from_currency: string;
  to_currency: string;
  to_amount: number;
  gateway: string;
}

const QUOTE_LIFETIME_MS = 30_000;
/** If a payment is still in progress, its status is read once more after this time. */
const STATUS_RECHECK_DELAY_MS = 10_000;

const STATE_BY_STAGE: Readonly<Record<MovementStage, States>> = {
  completed: 'COM',
  failed: 'CAN',
  underWay: 'PRO',
};
const getPaymentState = ({ status }: Transaction): States => STATE_BY_STAGE[getOutcome(status)];

export interface PaymentResult {
  /**
   * Undefined if the result is unknown, which the customer has been told. "unsent": nothing was sent, because
   * an earlier payment is still in progress or the quote expired at the moment of the press. A new quote is
   * being requested.
   */
  state?: States | 'unsent';
  /** Why the back end refused to start the payment. */
  reason?: string;
  /** Whether the reason has already been shown to the customer. */
  isReasonShown?: boolean;
}

/** State of the confirmation screen: bill, paying balance and quote, and `pay` to make the payment. */
export function usePayment() {
  useAutoRefresh();
  const dispatch = useAppDispatch();
  const store = useStore<RootState>();
  const { bill, currency: selected } = useRouteParams('PayConfirm');
  const { amount: toAmount, currency: toCurrency, gateway, destinationPaymentId } = bill;
  const { balances, state, retry } = usePayBalances();
  const rememberedCurrency = useRememberedCurrency();
  const firstCurrency = state === 'success' ? balances[0]?.currency : undefined;
  const isStorageRead = rememberedCurrency !== undefined;
  const [proposed = ''] = useChoice(isStorageRead ? (rememberedCurrency ?? firstCurrency) : undefined);
  const currency = selected ?? proposed;
  const { balance } = useAvailableBalance(currency);

  const { quote, deadline, isFetching, error, fetchQuote, consumeQuote } = useQuote<
    PayQuoteRequest,
    PayPromise
  >({
    key: payConstants.PAY_PROMISE_REQUEST,
    send: (api, body) => api.post(endpoints.getPayPromise, body),
    getValidityMs: ({ uuid, rate }) => (uuid && Number(rate) > 0 ? QUOTE_LIFETIME_MS : Number.NaN),
  });
  const requestQuote = useCallback(
    () => fetchQuote({ from_currency: currency, to_currency: toCurrency, to_amount: toAmount, gateway }),
    [currency, toCurrency, toAmount, gateway, fetchQuote],
  );
  useEffect(() => {
    if (!currency) return;
    dispatch(setFromCurrency(currency));
    requestQuote();
  }, [currency, dispatch, requestQuote]);

  const cost = quote && calculateCost(toAmount, quote.rate);

  async function pay(): Promise<PaymentResult> {
    const promise = consumeQuote();
    if (!promise) return { state: 'unsent' };
    dispatch(payPromiseSuccess(promise));
    const outcome = await change(paymentChange, async () =>
      postTransaction(await createApi(payConstants.PAY_TRANSACTION_REQUEST), {
        txn_type: 'PAY',
        gateway,
        promise: promise.uuid,
        gateway_data: { destination_payment_id: destinationPaymentId },
      }),
    );
    if (outcome.status === 'skipped') {
      requestQuote();
      return { state: 'unsent' };
    }
    if (outcome.status === 'refused')
      return { state: States.CAN, reason: outcome.reason, isReasonShown: outcome.failure.isShown };
    if (outcome.status !== 'done') return {};
    rememberCurrency(currency);
    const payment = outcome.data.data;
    dispatch(payTransactionSuccess(payment));
    const state = getPaymentState(payment);
    return { state: state === States.PRO ? await recheckState(payment) : state };
  }

  /** Waits and reads the status of a payment in progress again. Returns the old state if that fails. */
  async function recheckState(payment: Transaction): Promise<States> {
    await new Promise((resolve) => setTimeout(resolve, STATUS_RECHECK_DELAY_MS));
    const outcome = await attempt(async () => {
      const api = await createApi(payConstants.PAY_TRANSACTION_REQUEST, true);
      return api.get<Transaction>(`${endpoints.txsUrl}${payment.id}/`);
    });
    if (outcome.status !== 'done') return getPaymentState(payment);
    const updatedPayment = outcome.data.data;
    // Another payment may have begun since.
    const isLastPayment = store.getState().pay.transactionResponse.id === payment.id;
    if (isLastPayment) dispatch(payTransactionSuccess(updatedPayment));
    return getPaymentState(updatedPayment);
  }

  return {
    bill,
    currency,
    balance,
    quote,
    deadline,
    isFetching,
    error,
    requestQuote,
    /** State of the balances to choose from. "success" as soon as a currency is chosen. */
    loadState: { state: currency ? ('success' as const) : state, retry },
    cost: cost?.toFixed(),
    isConverted: currency !== '' && currency !== toCurrency,
    isInsufficient: cost !== undefined && balance !== undefined && cost.gt(balance),
    pay,
  };
}
