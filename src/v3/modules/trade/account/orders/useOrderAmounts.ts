import { toDecimal } from '@zelto/core-library';
import { formatTruncated, formatWithDecimals, getPriceDecimals } from '@/money/market/formats';
import { useGetCurrencyData } from '@/money/market/useMarket';
import { DIGITS_OF_COINS } from '@/money/useMoneyFormat';
import type { TradeOrder } from '@/store/slices/zeltoTrade';

/** Formats an order's price and its amounts. Each amount gets the number of decimals of its currency. */
export function useOrderAmounts({ pair }: TradeOrder) {
  const { currenciesInfoZeltoTrade: currencies } = useGetCurrencyData();
  const quoteDecimals = currencies?.[pair.quote]?.decimal_places ?? pair.decimal_places_quote;
  const createFormatter = (currency: string, pairDecimals: number) => (amount: number | string) => {
    // Until the currency's description is loaded, no decimals are cut off. The pair's own number of decimals
    // may be lower, because it describes the steps in which the pair is traded.
    const fallbackDecimals = Math.max(
      pairDecimals,
      Math.min(toDecimal(amount).decimalPlaces(), DIGITS_OF_COINS),
    );
    return formatTruncated(amount, currencies?.[currency]?.decimal_places ?? fallbackDecimals, currency);
  };
  return {
    formatBaseAmount: createFormatter(pair.base, pair.decimal_places_base),
    formatQuoteAmount: createFormatter(pair.quote, pair.decimal_places_quote),
    formatPrice: (price: number | string) =>
      formatWithDecimals(price, getPriceDecimals(pair, quoteDecimals), pair.quote),
  };
}
