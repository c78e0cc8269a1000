import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { searchContacts, setFrequentContacts } from '@/api/actions/contactsActions';
import { setUser } from '@/api/actions/tagActions';
import { endpoints } from '@/api/endpoints';
import { attempt } from '@/api/outcome';
import { createApi } from '@/api/request/createApi';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { normalizeReceiver } from '@/money/accounts/accountNumbers';
import type { ResourceState } from '@/money/resources/resourceState';
import { contactsConstants } from '@/store/constants/contactsConstants';
import type { RootState } from '@/store/rootReducer';
import { accountDataSelector } from '@/store/selectors';
import type { TagContact } from '@/store/slices/tag';
import { useAppDispatch } from '@/store/useAppDispatch';
import { findRecipientProblem } from './tagModel';

/** State of the search for the receiver, by a typed handle or among the customers who were paid before. */
export function useTagUserSelection() {
  const dispatch = useAppDispatch();
  const { qztag = '', currency } = useRouteParams('TagUserSelection') ?? {};
  const [text, setText] = useState(normalizeReceiver(qztag));
  const ownHandle = useSelector(accountDataSelector)?.qz_tag;
  const { data: searchResults, frequentContacts } = useSelector(
    (state: RootState) => state.contacts.searchContacts,
  );
  const problem = findRecipientProblem(text, ownHandle);
  const isSearchable = text !== '' && !problem;

  const [retryCount, setRetryCount] = useState(0);
  /** The search that the results in the store belong to. If the text has changed since, they are outdated. */
  const [lastSearch, setLastSearch] = useState<{ text: string; retryCount: number; isFailure: boolean }>();
  useEffect(() => {
    if (!isSearchable) return;
    const controller = new AbortController();
    dispatch(searchContacts(text, '', controller.signal)).then(({ status }) => {
      if (!controller.signal.aborted) setLastSearch({ text, retryCount, isFailure: status !== 'done' });
    });
    return () => {
      controller.abort();
      // A cancelled search removes the results from the store.
      setLastSearch(undefined);
    };
  }, [text, isSearchable, retryCount, dispatch]);
  const isUpToDate = lastSearch?.text === text && lastSearch.retryCount === retryCount;

  const [frequentState, setFrequentState] = useState<ResourceState>('loading');
  const loadFrequentContacts = async () => {
    setFrequentState('loading');
    const outcome = await attempt(async () => {
      const api = await createApi(contactsConstants.FREQUENT_CONTACTS, true, undefined, false);
      return api.get<TagContact[]>(endpoints.tagfrequentContacts);
    });
    if (outcome.status === 'done') dispatch(setFrequentContacts(outcome.data.data));
    setFrequentState(outcome.status === 'done' ? 'success' : 'error');
  };
  const loadOnMount = useEffectEvent(loadFrequentContacts);
  useEffect(() => {
    loadOnMount();
  }, []);

  return {
    text,
    setText: (typedText: string) => setText(normalizeReceiver(typedText)),
    problem,
    isSearching: isSearchable && !isUpToDate,
    isError: isUpToDate && lastSearch.isFailure,
    retry: () => setRetryCount(retryCount + 1),
    searchResults,
    frequentContacts,
    frequentLoadState: { state: frequentState, retry: loadFrequentContacts },
    selectReceiver: (receiver: TagContact) => {
      dispatch(setUser(receiver));
      if (currency) navigationService.navigate('TagInput', { receiver, currency });
      else navigationService.navigate('TagSelectCurrency', { receiver });
    },
  };
}
