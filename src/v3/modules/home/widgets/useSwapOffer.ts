import { openRoute } from '@/app/shared/navigation';
import { useBalanceOf } from '@/money/balances/useBalanceOf';
import { unitsFor, worthOf } from '@/money/prices/pricesModel';
import { useRate } from '@/money/prices/usePrice';

export interface SwapWidgetConfig {
  from_currencies?: { currency: string; action: string; available: boolean }[];
  to_currency?: string;
}

/**
 * What a whole balance would be in another currency, at the prices that are on the device already: a binding price is
 * asked for by the screen that trades, not by a home that is only looked at.
 */
export function useSwapOffer(from: string, to: string) {
  const balance = useBalanceOf()(from);
  const sale = useRate(from, to);
  const purchase = useRate(to, from);
  const converted = sale ? worthOf(balance, sale.sell_rate) : unitsFor(balance, purchase?.buy_rate);
  return {
    balance,
    converted,
    /** What a unit of the other currency costs. */
    price: purchase?.buy_rate,
    open: () =>
      openRoute({
        name: 'Swap',
        params: { amount: balance, currencyFrom: from, currencyTo: to, isPromiseSwap: true },
      }),
  };
}
