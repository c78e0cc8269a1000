import { useIsFocused } from '@react-navigation/native';
import { toDecimal } from '@zelto/core-library';
import { useEffect, useEffectEvent } from 'react';
import { openRoute } from '@/app/shared/navigation';
import { useAvailableBalance } from '@/money/balances/useBalanceOf';
import { useRate } from '@/money/prices/usePrice';
import { getQuoteView } from '@/money/quotes/swapModel';
import { useSwapQuote } from '@/money/quotes/useSwapQuote';

export interface SwapWidgetConfig {
  from_currencies?: { currency: string; action: string; available: boolean }[];
  to_currency?: string;
}

/**
 * Loads a quote for swapping the whole balance into another currency. It is only for display: the swap screen
 * requests a quote of its own.
 */
export function useSwapOffer(from: string, to: string, refreshData: boolean) {
  const { balance, state } = useAvailableBalance(from);
  const { promiseData, isLoadingPromise, onRequestPromise, cleanPromise } = useSwapQuote({
    renews: false,
    isBackground: true,
  });
  const listedPrice = useRate(to, from)?.buy_rate;
  const hasNothing = balance !== undefined && toDecimal(balance).isZero();

  const requestQuote = useEffectEvent(() => {
    if (balance === undefined) return;
    if (hasNothing) cleanPromise();
    else onRequestPromise({ amount: balance, fromCurrency: from, toCurrency: to, amountCurrency: from });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these changes needs a new quote
  useEffect(() => requestQuote(), [from, to, balance]);
  useEffect(() => {
    if (refreshData) requestQuote();
  }, [refreshData]);
  const isFocused = useIsFocused();
  const requestMissingQuote = useEffectEvent(() => {
    if (!promiseData) requestQuote();
  });
  useEffect(() => {
    if (isFocused) requestMissingQuote();
  }, [isFocused]);

  const { convertionAmount, inverted_rate } = getQuoteView(promiseData);
  return {
    balance,
    /** Empty if there is no quote. */
    converted: hasNothing ? '0' : convertionAmount,
    /** Price of one unit of the other currency. An empty balance has no quote: the listed price is used. */
    price: hasNothing ? listedPrice : inverted_rate,
    isLoading: state === 'loading' || (isLoadingPromise && !promiseData),
    open: () =>
      openRoute({
        name: 'Swap',
        params: { amount: balance, currencyFrom: from, currencyTo: to, isPromiseSwap: true },
      }),
  };
}
