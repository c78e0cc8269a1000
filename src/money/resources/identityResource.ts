import { getAccountValidation, updateValidation } from '@/api/actions/validationActions';
import type { RootState } from '@/store/rootReducer';
import { accountKycIdSelector } from '@/store/selectors';
import { loadIfStale } from './refresh';
import type { ResourceState } from './resourceState';
import { LONG_STALE_TIME, type Resource, resources } from './resources';

function selectState(root: RootState): ResourceState {
  const accountState = resources.account.selectState(root);
  const { data, error, isLoading } = root.validation;
  // Without a KYC id the customer hasn't started the identity check, so there is no record to load.
  if (accountState !== 'success' || !accountKycIdSelector(root) || data) return accountState;
  return error !== false && !isLoading ? 'error' : 'loading';
}

/**
 * The state of the customer's identity check, which is stored in their account and in the record of their
 * answers.
 */
export const identityResource: Resource = {
  selectState,
  read: () => async (dispatch, getState) => {
    // If the account can't be loaded again, the stored one names the record. Without a record, the state would
    // stay `loading`.
    const isAccountFresh = await loadIfStale(resources.account);
    const kycId = accountKycIdSelector(getState());
    if (!kycId) return isAccountFresh;
    const { status, isRecordRefused } = await dispatch(getAccountValidation(kycId, { isBackground: true }));
    // Without a record, the customer can begin the check again.
    if (isRecordRefused && !getState().validation.data) dispatch(updateValidation({ data: {} }));
    return isAccountFresh && (status === 'done' || isRecordRefused);
  },
  // Screens that wait for the result of the check load it more often themselves (`useIdentityReview`).
  staleTime: LONG_STALE_TIME,
  needs: resources.account,
};
