import type { RootState } from '@/store/rootReducer';
import { isAccountKnownSelector } from '@/store/selectors';
import type { AppThunk } from '@/store/store';
import { getAccountData } from './accountActions';

/** The account could not be read, and nothing is known of it from before: neither are the currencies of its amounts. */
export const isAccountMissingSelector = (state: RootState): boolean =>
  !isAccountKnownSelector(state) && state.account.error !== false && !state.account.isLoading;

/** Asks for the account again when the session has begun without it. */
export const loadMissingAccount = (): AppThunk => (dispatch, getState) => {
  if (isAccountMissingSelector(getState())) dispatch(getAccountData(true));
};
