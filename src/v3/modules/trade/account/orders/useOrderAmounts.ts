import { toDecimal } from '@zelto/core-library';
import { formatHeld, formatWithDecimals, pricePlaces } from '@/money/market/formats';
import { useGetCurrencyData } from '@/money/market/useMarket';
import { DIGITS_OF_COINS } from '@/money/useMoney';
import type { TradeOrder } from '@/store/slices/zeltoTrade';

/** Formats an order's price, and its amounts with the decimals in which their currency is booked. */
export function useOrderAmounts({ pair }: TradeOrder) {
  const { currenciesInfoZeltoTrade: currencies } = useGetCurrencyData();
  const quotePlaces = currencies?.[pair.quote]?.decimal_places ?? pair.decimal_places_quote;
  const held = (currency: string, ofOrders: number) => (amount: number | string) => {
    // Until the currency's description is loaded, no decimals are cut off. The pair's own number of decimals
    // may be lower, because it describes the steps in which the pair is traded.
    const own = Math.max(ofOrders, Math.min(toDecimal(amount).decimalPlaces(), DIGITS_OF_COINS));
    return formatHeld(amount, currencies?.[currency]?.decimal_places ?? own, currency);
  };
  return {
    inBase: held(pair.base, pair.decimal_places_base),
    inQuote: held(pair.quote, pair.decimal_places_quote),
    priced: (price: number | string) => formatWithDecimals(price, pricePlaces(pair, quotePlaces), pair.quote),
  };
}
