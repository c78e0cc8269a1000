import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { setFlow } from '@/api/actions/tagActions';
import { createLatestRequest } from '@/api/latest';
import { attempt } from '@/api/outcome';
import { openRoute } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { normalizeReceiver } from '@/money/accounts/accountNumbers';
import { useGateways } from '@/money/gateways/useGateways';
import { accountDataSelector, customerEmailSelector, isSameEmail } from '@/store/selectors';
import { FLOWS } from '@/store/slices/tag';
import { useAppDispatch } from '@/store/useAppDispatch';
import { getSearchResultRoute, MIN_SEARCH_LENGTH } from './superInputModel';
import { type SearchResult, superInputDiscover } from './superInputServices';

/** Searches for the destinations that a typed or pasted text can mean. */
export function useSuperInputSearch() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { isClosed } = useGateways();
  const customerEmail = useSelector(customerEmailSelector);
  const ownMercadoPago = useSelector(accountDataSelector)?.mp_email || customerEmail;
  const [search, setSearch] = useState('');
  const [isSearching, setSearching] = useState(false);
  const [failureKey, setFailureKey] = useState<
    | 'super_input_error_could_not_search'
    | 'couldnt_load_content'
    | 'send_super_input_search_unhandled_gateway_error'
    | 'super_input_error_own_mercado_pago'
  >();
  const [latestSearch] = useState(createLatestRequest);
  /** The search results, and the text that was searched for. */
  const [searchResults, setSearchResults] = useState<{ text: string; results: readonly SearchResult[] }>();
  const isTooShort = search !== '' && search.trim().length < MIN_SEARCH_LENGTH;
  const errorKey = isTooShort ? 'super_input_error_min_length' : failureKey;

  const onChangeInputText = (text: string) => {
    latestSearch.forget();
    setSearching(false);
    setSearch(text);
    setFailureKey(undefined);
  };

  /** Whether this is somebody else's account at Mercado Pago, which pays only to the customer's own. */
  const isOthersMercadoPago = (gateway: string, receiver: string) =>
    gateway === 'mercadopago' && !isSameEmail(ownMercadoPago, receiver);
  const canPay = (gateway: string, receiver: string) =>
    !isOthersMercadoPago(gateway, receiver) &&
    !isClosed(gateway, gateway === 'balance' ? 'SEND' : 'WITHDRAWAL');

  const onSearch = async () => {
    const query = normalizeReceiver(search);
    // A text without results isn't searched for again.
    const isSearched = isSearching || failureKey === 'super_input_error_could_not_search';
    if (isSearched || query.length < MIN_SEARCH_LENGTH) return;

    setSearching(true);
    const result = await latestSearch.send(() => attempt(() => superInputDiscover(query)));
    if (!result.isLatest) return;
    setSearching(false);

    const outcome = result.response;
    if (outcome.status === 'skipped') return;
    if (outcome.status === 'unknown') {
      // Without a response the text may still have results, so the customer can search for it again.
      setFailureKey('couldnt_load_content');
      return;
    }
    const results = outcome.status === 'done' ? outcome.data : [];
    const payableResults = results.filter(({ gateway }) => canPay(gateway, query));
    if (payableResults.length > 0) setSearchResults({ text: query, results: payableResults });
    else if (results.some(({ gateway }) => isOthersMercadoPago(gateway, query)))
      setFailureKey('super_input_error_own_mercado_pago');
    else if (results.length > 0) setFailureKey('send_super_input_search_unhandled_gateway_error');
    else setFailureKey('super_input_error_could_not_search');
  };

  const onPressSearchResult = ({ gateway }: SearchResult) => {
    setSearchResults(undefined);
    const route = getSearchResultRoute(gateway, searchResults?.text ?? '');
    if (!route) {
      showToast(t('send_super_input_search_unhandled_gateway_error'));
      return;
    }
    // Records that the customer chooses the currency after the receiver.
    if (gateway === 'balance') dispatch(setFlow(FLOWS.HOME));
    openRoute(route);
  };

  return {
    search,
    errorKey,
    isSearching,
    results: searchResults?.results,
    onChangeInputText,
    onSearch,
    onPressSearchResult,
    hideSearchResults: () => setSearchResults(undefined),
  };
}
