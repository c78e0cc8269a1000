import { getValidationStatus, isProcessingStatus, statusCodes } from '@/lib/core/validationStatus';
import { validationConstants } from '@/store/constants/validationConstants';
import type { RootState } from '@/store/rootReducer';
import type { AppAction } from '@/store/slice';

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
export const isInReviewSelector = ({ validation, account }: RootState): boolean =>
  validation.timeOfCompleted > 0 ||
  // The account may tell of the end before the record does.
  validation.data?.process?.status === statusCodes.processing ||
  isProcessingStatus(getValidationStatus(validation, account));
