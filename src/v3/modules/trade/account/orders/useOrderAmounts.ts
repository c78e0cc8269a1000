import { formatHeld, formatWithDecimals, pricePlaces } from '@/money/market/formats';
import { useGetCurrencyData } from '@/money/market/useMarket';
import type { TradeOrder } from '@/store/slices/zeltoTrade';

/** Writes what belongs to an order with the decimals of its currencies, as these are booked. */
export function useOrderAmounts({ pair }: TradeOrder) {
  const { currenciesInfoZeltoTrade: currencies } = useGetCurrencyData();
  const basePlaces = currencies?.[pair.base]?.decimal_places ?? pair.decimal_places_base;
  const quotePlaces = currencies?.[pair.quote]?.decimal_places ?? pair.decimal_places_quote;
  return {
    inBase: (amount: number | string) => formatHeld(amount, basePlaces, pair.base),
    inQuote: (amount: number | string) => formatHeld(amount, quotePlaces, pair.quote),
    priced: (price: number | string) => formatWithDecimals(price, pricePlaces(pair, quotePlaces), pair.quote),
  };
}
