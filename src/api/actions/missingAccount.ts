import type { RootState } from '@/store/rootReducer';
import { isAccountLoadedSelector } from '@/store/selectors';

/**
 * Whether the account couldn't be loaded and no earlier version of it is stored. The currencies of its
 * amounts are then unknown too.
 */
export const isAccountMissingSelector = (state: RootState): boolean =>
  !isAccountLoadedSelector(state) && state.account.error !== false && !state.account.isLoading;
