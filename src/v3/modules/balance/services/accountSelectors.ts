import type { RootState } from '@/store/rootReducer';
import { accountDataSelector } from '@/store/selectors';

/** Whether the account has been read, now or in an earlier run: the store begins with an empty record. */
export const isAccountKnownSelector = (state: RootState): boolean =>
  Boolean(accountDataSelector(state)?.username);
