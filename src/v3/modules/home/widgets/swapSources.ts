import type { CurrencyInfo } from '@/store/slices/currencies';
import type { SwapWidgetConfig } from './useSwapOffer';

/** Returns the offered currencies that support the action for which the server offers them. */
export const getOfferedSources = (
  currencies: readonly CurrencyInfo[],
  offers: NonNullable<SwapWidgetConfig['from_currencies']>,
): CurrencyInfo[] =>
  currencies.filter(({ ticker, actions }) =>
    offers.some(
      ({ available, currency, action }) =>
        available && currency === ticker && actions.some((supported) => supported.action === action),
    ),
  );
