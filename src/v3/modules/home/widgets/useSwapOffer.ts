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
 * Loads a quote for swapping the whole balance into another currency, again for each new `choiceCount`. It is
 * only for display: the swap screen requests a quote of its own.
 */
export function useSwapOffer(from: string, to: string, refreshData: boolean, choiceCount = 0) {
  const { balance, state } = useAvailableBalance(from);
  const { promiseData, isLoadingPromise, onRequestPromise, cleanPromise } = useSwapQuote({
    shouldRenew: false,
    isBackground: true,
  });
  const listedPrice = useRate(to, from)?.buy_rate;
  const isBalanceZero = balance !== undefined && toDecimal(balance).isZero();
  const isFocused = useIsFocused();

  const requestQuote = useEffectEvent(() => {
    if (balance === undefined) return;
    if (isBalanceZero) cleanPromise();
    else onRequestPromise({ amount: balance, fromCurrency: from, toCurrency: to, amountCurrency: from });
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these changes needs a new quote
  useEffect(() => requestQuote(), [from, to, balance, choiceCount]);
  useEffect(() => {
    if (refreshData) requestQuote();
  }, [refreshData]);
  // The price may have changed since the last visit.
  useEffect(() => {
    if (isFocused) requestQuote();
  }, [isFocused]);

  const { convertionAmount, inverted_rate } = getQuoteView(promiseData);
  return {
    balance,
    /** Empty if there is no quote. */
    converted: isBalanceZero ? '0' : convertionAmount,
    /** Price of one unit of the other currency. An empty balance has no quote: the listed price is used. */
    price: isBalanceZero ? listedPrice : inverted_rate,
    isLoading: state === 'loading' || (isLoadingPromise && !promiseData),
    open: () =>
      openRoute({
        name: 'Swap',
        params: {
          amount: isBalanceZero ? undefined : balance,
          currencyFrom: from,
          currencyTo: to,
          isPromiseSwap: true,
        },
      }),
  };
}
