import { passedValidations } from '@/lib/core/useValidationStatus';
import { getValidationStatus, isProcessingStatus, statusCodes } from '@/lib/core/validationStatus';
import { validationConstants } from '@/store/constants/validationConstants';
import type { RootState } from '@/store/rootReducer';
import type { AppAction } from '@/store/slice';
import type { AppThunk } from '@/store/store';

/** Asks the user, over whatever screen is open, to validate their identity. `source` names who needs it. */
export const showValidationModal = (source = ''): AppAction => ({
  type: validationConstants.SHOW_VALIDATION_MODAL,
  payload: { data: source },
});

export const hideValidationModal = (): AppAction => ({
  type: validationConstants.HIDE_VALIDATION_MODAL,
  payload: {},
});

/** Somebody looks at the customer's identity, or is about to. */
export const isInReviewSelector = ({ validation, account }: RootState): boolean => {
  const { status, provider_status } = validation.data?.process ?? {};
  return (
    validation.timeOfCompleted > 0 ||
    // The account may tell of the end before the record does, and who has passed before stays validated meanwhile.
    (status === statusCodes.provider ? provider_status : status) === statusCodes.processing ||
    isProcessingStatus(getValidationStatus(validation, account))
  );
};

/** Whether the customer is known to lack an identity check. */
export const lacksValidation = (state: Pick<RootState, 'account'>, needed: 'full' | 'short'): boolean => {
  const passed = passedValidations(state);
  return passed.isKnown && !(needed === 'full' ? passed.isFullValidated : passed.isShortValidated);
};

/**
 * Goes on for customers who have passed the identity check that this needs, and asks the others for it. Before the account
 * has been read nobody is turned away: what opens waits for its own readings, and the back end knows who may.
 */
export const whenValidated =
  (needed: 'full' | 'short', proceed: () => unknown, source?: string): AppThunk<unknown> =>
  (dispatch, getState) =>
    lacksValidation(getState(), needed) ? dispatch(showValidationModal(source)) : proceed();
