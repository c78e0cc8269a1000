import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { setFlow } from '@/api/actions/tagActions';
import { createLatestRequest } from '@/api/latest';
import { attempt } from '@/api/outcome';
import { openRoute } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { normalizeReceiver } from '@/money/accounts/accountNumbers';
import { useGateways } from '@/money/gateways/useGateways';
import { accountDataSelector, customerEmailSelector, isSameEmail } from '@/store/selectors';
import { FLOWS } from '@/store/slices/tag';
import { routeToResult, SHORTEST_SEARCH } from './superInputModel';
import { type SearchResult, superInputDiscover } from './superInputServices';

/** Searches for the destinations that a typed or pasted text can mean. */
export function useSuperInputSearch() {
  const { t } = useTranslation();
  const dispatch = useDispatch();
  const { isClosed } = useGateways();
  const customerEmail = useSelector(customerEmailSelector);
  const ownMercadoPago = useSelector(accountDataSelector)?.mp_email || customerEmail;
  const [search, setSearch] = useState('');
  const [isSearching, setSearching] = useState(false);
  const [failure, setFailure] = useState<
    | 'super_input_error_could_not_search'
    | 'couldnt_load_content'
    | 'send_super_input_search_unhandled_gateway_error'
  >();
  const [searches] = useState(createLatestRequest);
  /** The search results, and the text that was searched for. */
  const [found, setFound] = useState<{ text: string; results: readonly SearchResult[] }>();
  const isShort = search !== '' && search.trim().length < SHORTEST_SEARCH;
  const errorKey = isShort ? 'super_input_error_min_length' : failure;

  const onChangeInputText = (text: string) => {
    searches.forget();
    setSearching(false);
    setSearch(text);
    setFailure(undefined);
  };

  /** Searches for the text in the field unless another one is given. */
  const onSearch = async (text = search) => {
    const query = normalizeReceiver(text);
    const isAnswered = isSearching || failure === 'super_input_error_could_not_search';
    if ((text === search && isAnswered) || query.length < SHORTEST_SEARCH) return;
    setSearching(true);
    const result = await searches.ask(() => attempt(() => superInputDiscover(query)));
    if (!result.isLatest) return;
    setSearching(false);
    const outcome = result.response;
    const availableResults =
      outcome.status === 'done'
        ? outcome.data.filter(
            ({ gateway }) =>
              !isClosed(gateway, gateway === 'balance' ? 'SEND' : 'WITHDRAWAL') &&
              // This gateway pays only to the customer's own account.
              (gateway !== 'mercadopago' || isSameEmail(ownMercadoPago, query)),
          )
        : [];
    if (availableResults.length > 0) setFound({ text: query, results: availableResults });
    else if (outcome.status === 'done' && outcome.data.length > 0)
      setFailure('send_super_input_search_unhandled_gateway_error');
    // Without a response the text may still have results, so the customer can search for it again.
    else if (outcome.status === 'unknown') setFailure('couldnt_load_content');
    else if (outcome.status !== 'skipped') setFailure('super_input_error_could_not_search');
  };

  const onPressSearchResult = ({ gateway }: SearchResult) => {
    setFound(undefined);
    const route = routeToResult(gateway, found?.text ?? '');
    if (!route) {
      showToast(t('send_super_input_search_unhandled_gateway_error'));
      return;
    }
    // With `HOME`, the customer chooses the currency after the receiver, because not every currency can be
    // sent to a payment handle.
    if (gateway === 'balance') dispatch(setFlow(FLOWS.HOME));
    openRoute(route);
  };

  return {
    search,
    errorKey,
    isSearching,
    results: found?.results,
    onChangeInputText,
    onSearch,
    onPressSearchResult,
    hideSearchResults: () => setFound(undefined),
  };
}
