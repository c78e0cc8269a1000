import { validationConstants } from '@/store/constants/validationConstants';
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
