import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { setCurrency, setFlow } from '@/api/actions/tagActions';
import { attempt } from '@/api/outcome';
import { openRoute } from '@/app/shared/navigation';
import { getToastNorvela } from '@/app/shared/toast';
import { accountCurrencySelector } from '@/store/selectors';
import { FLOWS } from '@/store/slices/tag';
import { routeToResult, SHORTEST_SEARCH } from './superInputModel';
import { type SearchResult, superInputDiscover } from './superInputServices';

/** Finds out what a typed or pasted text stands for. */
export function useSuperInputSearch() {
  const { t } = useTranslation();
  const dispatch = useDispatch();
  const currency = useSelector(accountCurrencySelector);
  const [search, setSearch] = useState('');
  const [isSearching, setSearching] = useState(false);
  const [failed, setFailed] = useState(false);
  const [results, setResults] = useState<readonly SearchResult[]>();
  const isShort = search !== '' && search.trim().length < SHORTEST_SEARCH;
  const errorKey = isShort
    ? 'super_input_error_min_length'
    : failed
      ? 'super_input_error_could_not_search'
      : undefined;

  const onChangeInputText = (text: string) => {
    setSearch(text);
    setFailed(false);
  };

  /** Of the text in the field when none is given. */
  const onSearch = async (text = search) => {
    const wanted = text.trim();
    if (isSearching || failed || wanted.length < SHORTEST_SEARCH) return;
    setSearching(true);
    const outcome = await attempt(() => superInputDiscover(wanted));
    setSearching(false);
    if (outcome.ended === 'done' && outcome.data.length > 0) setResults(outcome.data);
    else setFailed(outcome.ended !== 'skipped');
  };

  const onPressSearchResult = ({ gateway }: SearchResult) => {
    setResults(undefined);
    const route = routeToResult(gateway, search.trim());
    if (!route) {
      dispatch(
        getToastNorvela(dispatch, { textToast: t('send_super_input_search_unhandled_gateway_error') }),
      );
      return;
    }
    if (gateway === 'balance') {
      dispatch(setCurrency(currency ?? ''));
      dispatch(setFlow(FLOWS.CRYPTO_DETAIL));
    }
    openRoute(route);
  };

  return {
    search,
    errorKey,
    isSearching,
    results,
    onChangeInputText,
    onSearch,
    onPressSearchResult,
    hideSearchResults: () => setResults(undefined),
  };
}
