import { useIsFocused } from '@react-navigation/native';
import { toDecimal } from '@zelto/core-library';
import { useEffect, useEffectEvent } from 'react';
import { openRoute } from '@/app/shared/navigation';
import { useKnownBalance } from '@/money/balances/useBalanceOf';
import { useRate } from '@/money/prices/usePrice';
import { getConfigByPromise } from '@/money/quotes/swapModel';
import { useSwapPromise } from '@/money/quotes/useSwapPromise';

export interface SwapWidgetConfig {
  from_currencies?: { currency: string; action: string; available: boolean }[];
  to_currency?: string;
}

/**
 * What a whole balance would be in another currency, by a quote. Nobody trades at that one: the screen that does asks for
 * its own.
 */
export function useSwapOffer(from: string, to: string, refreshData: boolean) {
  const { balance, state } = useKnownBalance(from);
  const { promiseData, isLoadingPromise, onRequestPromise, cleanPromise } = useSwapPromise({
    renews: false,
    isQuiet: true,
  });
  const listed = useRate(to, from)?.buy_rate;
  const hasNothing = balance !== undefined && toDecimal(balance).isZero();

  const ask = useEffectEvent(() => {
    if (balance === undefined) return;
    if (hasNothing) cleanPromise();
    else onRequestPromise({ amount: balance, fromCurrency: from, toCurrency: to, amountCurrency: from });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a quote belongs to what it was asked for
  useEffect(() => ask(), [from, to, balance]);
  useEffect(() => {
    if (refreshData) ask();
  }, [refreshData]);
  const isInFront = useIsFocused();
  const askAgain = useEffectEvent(() => {
    if (!promiseData) ask();
  });
  useEffect(() => {
    if (isInFront) askAgain();
  }, [isInFront]);

  const { convertionAmount, inverted_rate } = getConfigByPromise(promiseData);
  return {
    balance,
    /** Nothing where there is no quote. */
    converted: hasNothing ? '0' : convertionAmount,
    /** What a unit of the other currency costs. Without a balance there is nothing to quote, but still a price. */
    price: hasNothing ? listed : inverted_rate,
    isLoading: state === 'loading' || (isLoadingPromise && !promiseData),
    open: () =>
      openRoute({
        name: 'Swap',
        params: { amount: balance, currencyFrom: from, currencyTo: to, isPromiseSwap: true },
      }),
  };
}
