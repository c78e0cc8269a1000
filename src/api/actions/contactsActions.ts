import { contactsConstants } from '@/store/constants/contactsConstants';
import type { AppAction } from '@/store/slice';
import type { TagContact } from '@/store/slices/tag';
import { endpoints } from '../endpoints';
import { createLatestRequest } from '../latest';
import { load } from '../load';

/** Debounces the search while a handle is being typed. */
const DEBOUNCE_MS = 500;

const searches = createLatestRequest();

/**
 * Searches contacts by handle; `tag` is the text as typed. Each search replaces the one before it, and
 * `signal` cancels a search without starting another.
 */
export const searchContacts = (tag: string, page: string | number = '', signal?: AbortSignal) =>
  load({
    request: contactsConstants.SEARCH_CONTACTS_REQUEST,
    before: () => new Promise((resolve) => setTimeout(resolve, DEBOUNCE_MS)),
    send: (api, latestSignal) =>
      api.get<TagContact[]>(endpoints.searchContacts(encodeURIComponent(tag), page), {
        signal: signal ?? latestSignal,
      }),
    success: contactsConstants.SEARCH_CONTACTS_SUCCESS,
    failure: contactsConstants.SEARCH_CONTACTS_FAILURE,
    latest: searches,
  });

export const setFrequentContacts = (data: TagContact[]): AppAction => ({
  type: contactsConstants.FREQUENT_CONTACTS,
  payload: { data },
});
