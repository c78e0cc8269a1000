import { toDecimal } from '@zelto/core-library';
import { useState } from 'react';
import { endpoints } from '@/api/endpoints';
import { inDigits } from '@/api/figures';
import { type LimitCheckResult, useSwapLimits } from '../limits/useSwapLimits';
import type { Asking } from './quoting';
import { lifeUntil, type SwapPromise } from './swapModel';
import { useQuote } from './useQuote';

interface SwapQuestion {
  /** A decimal text, in either of the two currencies. */
  amount: string;
  fromCurrency: string;
  toCurrency: string;
  amountCurrency: string;
}

type Options = Pick<Asking<SwapQuestion, SwapPromise>, 'renews' | 'isQuiet' | 'onRenew'>;

const FIGURES = [
  'amount_from',
  'amount_to',
  'fee',
  'fee_alt',
  'rate',
  'inverted_rate',
  'rate_usd',
  'buy_rate',
  'sell_rate',
  'inverted_buy_rate',
  'inverted_sell_rate',
];

const ALL_WELL: LimitCheckResult = { ok: true, error: '' };

/** The quote for an exchange of any two currencies, checked against the customer's limits and balance. */
export function useSwapPromise(options: Options = {}) {
  const { checkLimits } = useSwapLimits();
  const [useAltCurrency, setUseAltCurrency] = useState(false);
  const { quote, deadline, isAsking, error, ask, clear, take } = useQuote<SwapQuestion, SwapPromise>({
    key: 'SWAP_PROMISE_REQUEST',
    ask: async (api, { amount, fromCurrency, toCurrency, amountCurrency }) => {
      const answer = await api.post<SwapPromise>(endpoints.promiseSwap, {
        from_currency: fromCurrency,
        to_currency: toCurrency,
        amount,
        amount_currency: amountCurrency,
      });
      return answer && { ...answer, data: inDigits(answer.data, FIGURES) };
    },
    lifeOf: ({ expires_at }, now) => lifeUntil(expires_at, now),
    ...options,
  });

  return {
    isLoadingPromise: isAsking,
    promiseData: quote,
    /** There is no newer price. It comes by itself after a pause, or for a press at once. */
    hasFailed: error !== undefined,
    limitsCheckResult: error ? { ok: false, error } : quote ? checkLimits(quote) : ALL_WELL,
    /** For `useSecondsLeft`. */
    deadline,
    /** The fee is to be paid in the other currency. */
    useAltCurrency,
    setUseAltCurrency,
    /** Asks nothing without an amount. */
    onRequestPromise(question: SwapQuestion) {
      const amount = toDecimal(question.amount);
      if (amount.gt(0)) ask({ ...question, amount: amount.toFixed() });
    },
    /** The quote to trade with, if it still counts: it does so once. */
    takePromise: take,
    cleanPromise() {
      clear();
      setUseAltCurrency(false);
    },
  };
}
