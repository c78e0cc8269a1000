import { currenciesConstants } from '@/store/constants/currenciesConstants';
import type { AppAction } from '@/store/slice';
import type { CurrencyInfo } from '@/store/slices/currencies';
import { endpoints } from '../endpoints';
import { load } from '../load';

export const getCurrencies = (forceFetch = false, { isBackground = false } = {}) =>
  load({
    request: currenciesConstants.CURRENCIES_REQUEST,
    isBackground,
    send: (api) => api.get<CurrencyInfo[]>(endpoints.currencyUrl),
    success: ({ data, updatedAt }) => currenciesSuccess(data, updatedAt),
    failure: currenciesConstants.CURRENCIES_FAILURE,
    forceFetch,
  });

export const currenciesSuccess = (currencies: CurrencyInfo[], updatedAt?: string | null) => ({
  type: currenciesConstants.CURRENCIES_SUCCESS,
  payload: { currencies, updatedAt },
});

export const currenciesReset = (): AppAction => ({
  type: currenciesConstants.CURRENCIES_RESET,
  payload: {},
});

export const currenciesUpdateFavorites = ({
  currency,
  isFavorite,
}: {
  currency: string;
  isFavorite: boolean;
}): AppAction => ({
  type: currenciesConstants.CURRENCIES_UPDATE_FAVORITES,
  payload: { currency, isFavorite },
});
