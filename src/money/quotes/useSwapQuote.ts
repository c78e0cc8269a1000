import { toDecimal } from '@zelto/core-library';
import { useState } from 'react';
import { endpoints } from '@/api/endpoints';
import { toDecimalFields } from '@/api/figures';
import { type LimitCheckResult, useSwapLimits } from '../limits/useSwapLimits';
import type { Asking } from './quoting';
import { getTimeToExpiry, type SwapQuote } from './swapModel';
import { useQuote } from './useQuote';

interface SwapQuestion {
  /** A decimal number in `amountCurrency`, which is `fromCurrency` or `toCurrency`. */
  amount: string;
  fromCurrency: string;
  toCurrency: string;
  amountCurrency: string;
}

type Options = Pick<Asking<SwapQuestion, SwapQuote>, 'renews' | 'isBackground' | 'onRenew'>;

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

/** Requests quotes for exchanging any two currencies, and checks them against limits and balance. */
export function useSwapQuote(options: Options = {}) {
  const { checkLimits } = useSwapLimits();
  const [useAltCurrency, setUseAltCurrency] = useState(false);
  const { quote, deadline, isAsking, error, ask, clear, take } = useQuote<SwapQuestion, SwapQuote>({
    key: 'SWAP_PROMISE_REQUEST',
    ask: async (api, { amount, fromCurrency, toCurrency, amountCurrency }) => {
      const response = await api.post<SwapQuote>(endpoints.promiseSwap, {
        from_currency: fromCurrency,
        to_currency: toCurrency,
        amount,
        amount_currency: amountCurrency,
      });
      return response && { ...response, data: toDecimalFields(response.data, FIGURES) };
    },
    getValidityMs: ({ expires_at }, now) => getTimeToExpiry(expires_at, now),
    ...options,
  });

  return {
    isLoadingPromise: isAsking,
    promiseData: quote,
    /**
     * Whether the last request for a quote has failed. It is repeated after a delay, unless `renews` is
     * false. `onRequestPromise` repeats it at once.
     */
    isError: error !== undefined,
    limitsCheckResult: error ? { ok: false, error } : quote ? checkLimits(quote) : ALL_WELL,
    /** When the quote expires, for `useSecondsLeft`. */
    deadline,
    /** Whether the customer wants to pay the fee in the coin of `alt_currency_pair`. */
    useAltCurrency,
    setUseAltCurrency,
    /** Requests a quote, unless the amount is empty or 0. */
    onRequestPromise(question: SwapQuestion) {
      const amount = toDecimal(question.amount);
      if (amount.gt(0)) ask({ ...question, amount: amount.toFixed() });
    },
    /** Returns the quote for a trade if it is still valid. Each quote can be taken only once. */
    takePromise: take,
    cleanPromise() {
      clear();
      setUseAltCurrency(false);
    },
  };
}
