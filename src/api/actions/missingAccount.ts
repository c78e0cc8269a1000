import type { RootState } from '@/store/rootReducer';
import { isAccountKnownSelector } from '@/store/selectors';

/** The account could not be read, and nothing is known of it from before: neither are the currencies of its amounts. */
export const isAccountMissingSelector = (state: RootState): boolean =>
  !isAccountKnownSelector(state) && state.account.error !== false && !state.account.isLoading;
