import { getValidationStatus, isProcessingStatus, statusCodes } from '@/lib/core/identityCheckStatus';
import { getPassedValidations } from '@/lib/core/useValidationStatus';
import { validationConstants } from '@/store/constants/validationConstants';
import type { RootState } from '@/store/rootReducer';
import type { AppAction } from '@/store/slice';
import type { AppThunk } from '@/store/store';

/** Asks for the identity check in a dialog over any screen. `source` names the feature that needs it. */
export const showValidationModal = (source = ''): AppAction => ({
  type: validationConstants.SHOW_VALIDATION_MODAL,
  payload: { data: source },
});

export const hideValidationModal = (): AppAction => ({
  type: validationConstants.HIDE_VALIDATION_MODAL,
  payload: {},
});

/** Whether the customer's identity is being reviewed or is about to be. */
export const isInReviewSelector = ({ validation, account }: RootState): boolean => {
  const { status, provider_status } = validation.data?.process ?? {};
  const recordStatus = status === statusCodes.provider ? provider_status : status;
  return (
    validation.timeOfCompleted > 0 ||
    // The record's own status is checked too, because `getValidationStatus` prefers the account's. The
    // account may show the end of the review earlier, and a customer who has passed before stays validated
    // during a new review.
    recordStatus === statusCodes.processing ||
    isProcessingStatus(getValidationStatus(validation, account))
  );
};

/** Whether the customer is known to lack an identity check. */
export const needsValidation = (state: Pick<RootState, 'account'>, level: 'full' | 'short'): boolean => {
  const passed = getPassedValidations(state);
  if (!passed.isLoaded) return false;
  return level === 'full' ? !passed.isFullValidated : !passed.isShortValidated;
};

/**
 * Calls `proceed` if the customer has passed the identity check that is needed, else asks for it. Until the
 * account is loaded, `proceed` is called as well: the next screen waits for its own data, and the back end
 * refuses customers without the check.
 */
export const requireValidation =
  (level: 'full' | 'short', proceed: () => unknown, source?: string): AppThunk<unknown> =>
  (dispatch, getState) =>
    needsValidation(getState(), level) ? dispatch(showValidationModal(source)) : proceed();
