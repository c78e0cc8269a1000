import { toDecimal } from '@zelto/core-library';
import { useState } from 'react';
import { endpoints } from '@/api/endpoints';
import { toDecimalFields, toRequestNumber } from '@/api/figures';
import { type LimitCheckResult, useSwapLimits } from '../limits/useSwapLimits';
import type { RenewalOptions } from './quoting';
import { getTimeToExpiry, type SwapQuote } from './swapModel';
import { useQuote } from './useQuote';

interface SwapInputs {
  /** A decimal number in `amountCurrency`, which is `fromCurrency` or `toCurrency`. */
  amount: string;
  fromCurrency: string;
  toCurrency: string;
  amountCurrency: string;
}

const DECIMAL_FIELDS = [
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

const NO_LIMIT_EXCEEDED: LimitCheckResult = { ok: true, error: '' };

/** Requests quotes for exchanging any two currencies, and checks them against limits and balance. */
export function useSwapQuote(options: RenewalOptions = {}) {
  const { checkLimits } = useSwapLimits();
  const [useAltCurrency, setUseAltCurrency] = useState(false);
  const { quote, deadline, isFetching, error, fetchQuote, clear, consumeQuote } = useQuote<
    SwapInputs,
    SwapQuote
  >({
    key: 'SWAP_PROMISE_REQUEST',
    send: async (api, { amount, fromCurrency, toCurrency, amountCurrency }) => {
      const response = await api.post<SwapQuote>(endpoints.promiseSwap, {
        from_currency: fromCurrency,
        to_currency: toCurrency,
        amount: toRequestNumber(amount),
        amount_currency: amountCurrency,
      });
      return response && { ...response, data: toDecimalFields(response.data, DECIMAL_FIELDS) };
    },
    getValidityMs: ({ expires_at }, now) => getTimeToExpiry(expires_at, now),
    ...options,
  });

  const getLimitsCheckResult = (): LimitCheckResult => {
    if (error) return { ok: false, error };
    return quote ? checkLimits(quote) : NO_LIMIT_EXCEEDED;
  };

  return {
    isLoadingPromise: isFetching,
    promiseData: quote,
    /**
     * Whether the last request for a quote has failed. It is repeated after a delay, unless `shouldRenew` is
     * false. `onRequestPromise` repeats it at once.
     */
    isError: error !== undefined,
    limitsCheckResult: getLimitsCheckResult(),
    /** When the quote expires, for `useSecondsLeft`. */
    deadline,
    /** Whether the customer wants to pay the fee in the coin of `alt_currency_pair`. */
    useAltCurrency,
    setUseAltCurrency,
    /** Requests a quote, unless the amount is empty or 0. */
    onRequestPromise(inputs: SwapInputs) {
      const amount = toDecimal(inputs.amount);
      if (amount.gt(0)) fetchQuote({ ...inputs, amount: amount.toFixed() });
    },
    /** Returns the quote for a trade if the quote is still valid. Each quote can be used only once. */
    consumePromise: consumeQuote,
    cleanPromise() {
      clear();
      setUseAltCurrency(false);
    },
  };
}
