import type { CurrencyInfo } from '@/store/slices/currencies';
import type { SwapWidgetConfig } from './useSwapOffer';

/** The currencies that the server offers here, as far as they can do what it offers them for. */
export const offeredSources = (
  currencies: readonly CurrencyInfo[],
  offers: NonNullable<SwapWidgetConfig['from_currencies']>,
): CurrencyInfo[] =>
  currencies.filter(({ ticker, actions }) =>
    offers.some(
      (offer) =>
        offer.available && offer.currency === ticker && actions.some(({ action }) => action === offer.action),
    ),
  );
