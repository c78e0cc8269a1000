import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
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
import type { AppDispatch } from '@/store/store';
import { findRecipientProblem } from './tagModel';

/** State of the search for the receiver, by a typed handle or among the people paid before. */
export function useTagUserSelection() {
  const dispatch = useDispatch<AppDispatch>();
  const { qztag = '', currency } = useRouteParams('TagUserSelection') ?? {};
  const [text, setText] = useState(normalizeReceiver(qztag));
  const ownHandle = useSelector(accountDataSelector)?.qz_tag;
  const { data: found, frequentContacts } = useSelector((state: RootState) => state.contacts.searchContacts);
  const problem = findRecipientProblem(text, ownHandle);
  const isSearchable = text !== '' && !problem;

  const [tries, setTries] = useState(0);
  /** The search that the results in the store belong to. If the text has changed since, they are outdated. */
  const [lastSearch, setLastSearch] = useState<{ text: string; tries: number; isFailure: boolean }>();
  useEffect(() => {
    if (!isSearchable) return;
    const typing = new AbortController();
    dispatch(searchContacts(text, '', typing.signal)).then(({ status }) => {
      if (!typing.signal.aborted) setLastSearch({ text, tries, isFailure: status !== 'done' });
    });
    return () => typing.abort();
  }, [text, isSearchable, tries, dispatch]);
  const current = lastSearch?.text === text && lastSearch.tries === tries ? lastSearch : undefined;

  const [frequentState, setFrequentState] = useState<ResourceState>('loading');
  const readFrequent = async () => {
    setFrequentState('loading');
    const outcome = await attempt(async () =>
      (await createApi(contactsConstants.FREQUENT_CONTACTS, true)).get<TagContact[]>(
        endpoints.tagfrequentContacts,
      ),
    );
    if (outcome.status === 'done') dispatch(setFrequentContacts(outcome.data.data));
    setFrequentState(outcome.status === 'done' ? 'success' : 'error');
  };
  const readFirst = useEffectEvent(readFrequent);
  useEffect(() => {
    readFirst();
  }, []);

  return {
    text,
    setText: (typed: string) => setText(normalizeReceiver(typed)),
    problem,
    isSearching: isSearchable && !current,
    isError: current?.isFailure === true,
    retry: () => setTries(tries + 1),
    found,
    frequentContacts,
    frequent: { state: frequentState, retry: readFrequent },
    choose: (receiver: TagContact) => {
      dispatch(setUser(receiver));
      if (currency) navigationService.navigate('TagInput', { receiver, currency });
      else navigationService.navigate('TagSelectCurrency', { receiver });
    },
  };
}
