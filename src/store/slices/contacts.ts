import { combineReducers } from '@reduxjs/toolkit';
import { contactsConstants } from '../constants/contactsConstants';
import { createSliceReducer } from '../slice';
import type { TagContact } from './tag';

interface SearchContactsState {
  isLoading: boolean;
  error?: string | false;
  success: boolean;
  fetched: boolean;
  /** Search results for the typed handle. */
  data: TagContact[];
  frequentContacts: TagContact[];
}

const initialState: SearchContactsState = {
  isLoading: false,
  error: false,
  success: false,
  fetched: false,
  data: [],
  frequentContacts: [],
};

const searchContacts = createSliceReducer(initialState, ({ load, setWithPayload, storeDataAs }) => ({
  ...load({
    request: contactsConstants.SEARCH_CONTACTS_REQUEST,
    success: contactsConstants.SEARCH_CONTACTS_SUCCESS,
    failure: contactsConstants.SEARCH_CONTACTS_FAILURE,
  }),
  [contactsConstants.SEARCH_CONTACTS_FAILURE]: setWithPayload(
    { isLoading: false, data: [], success: false, fetched: false },
    'error',
  ),
  [contactsConstants.FREQUENT_CONTACTS]: storeDataAs('frequentContacts'),
}));

export const contacts = combineReducers({ searchContacts });

export type ContactsState = ReturnType<typeof contacts>;
