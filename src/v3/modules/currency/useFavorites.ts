import { useExclusivePress } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { currenciesUpdateFavorites, getCurrencies } from '@/api/actions/currenciesActions';
import { change } from '@/api/change';
import { endpoints } from '@/api/endpoints';
import { pathSegment } from '@/api/pathSegment';
import { createApi } from '@/api/request/createApi';
import { pushAlert } from '@/app/shared/pushAlert';
import { showToast } from '@/app/shared/toast';
import { currenciesSelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';

const REQUEST_KEY = 'CURRENCIES_FAVORITES_REQUEST';

/**
 * Returns whether a currency is a favorite, and a function that reverses that. The mark changes only once the
 * back end has accepted the change.
 */
export function useFavorites() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const currencies = useSelector(currenciesSelector);
  const isFavorite = (ticker: string) =>
    currencies.find((currency) => currency.ticker === ticker)?.is_favorite ?? false;

  const { run: setFavorite } = useExclusivePress(async (ticker: string) => {
    const shouldAdd = !isFavorite(ticker);
    const outcome = await change({ reload: () => getCurrencies(true) }, async () => {
      const api = await createApi(REQUEST_KEY);
      return shouldAdd
        ? api.post(endpoints.addFavoritesUrl, { favorite_currencies: [ticker] })
        : api.delete(endpoints.deleteFavoritesUrl(pathSegment(ticker)));
    });
    if (outcome.status === 'refused' && !outcome.failure.isShown) pushAlert(outcome.reason);
    if (outcome.status !== 'done') return;
    const textKey = shouldAdd ? 'add_currency_to_favotites_success' : 'delete_currency_to_favotites_success';
    showToast(t(textKey));
    dispatch(currenciesUpdateFavorites({ currency: ticker, isFavorite: shouldAdd }));
  });

  return { isFavorite, setFavorite };
}
