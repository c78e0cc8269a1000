import { getAccountValidation } from '@/api/actions/validationActions';
import type { RootState } from '@/store/rootReducer';
import { accountKycIdSelector } from '@/store/selectors';
import type { ReadingState } from './readingState';
import { type Reading, readings, SETTLED } from './readings';
import { readAgain } from './refresh';

function stateOf(root: RootState): ReadingState {
  const account = readings.account.stateOf(root);
  const { data, error, isLoading } = root.validation;
  // A customer who hasn't answered anything yet has no record.
  if (account !== 'known' || !accountKycIdSelector(root) || data) return account;
  return error !== false && !isLoading ? 'failed' : 'loading';
}

/** The state of the customer's identity check: on the account, and in the record of their answers. */
export const identity: Reading = {
  stateOf,
  read: () => async (dispatch, getState) => {
    if (!(await readAgain(readings.account))) return false;
    const kycId = accountKycIdSelector(getState());
    return !kycId || (await dispatch(getAccountValidation(kycId, { isQuiet: true }))).ended === 'done';
  },
  // Screens that wait for the end of a check read it more often themselves, see `useIdentityReview`.
  freshFor: SETTLED,
  needs: readings.account,
};
