import { cvuConstants } from '../constants/cvuConstants';
import { createSliceReducer } from '../slice';

/** The customer's own virtual account number in Argentina. */
export interface CvuAccount {
  cvu_id: string;
  /** The number's alias, if any. */
  cvu_label?: string | null;
}

interface CvuState {
  isLoading: boolean;
  fetched: boolean;
  /** False, or the body of the error response. */
  error: unknown;
  data: CvuAccount | null;
  /** HTTP status of the last change of the alias; 0 if there is no result to show. */
  statusCode?: number;
  cvuIsNull?: boolean;
}

const initialState: CvuState = {
  isLoading: false,
  fetched: false,
  error: false,
  data: null,
  statusCode: 0,
  cvuIsNull: undefined,
};

export const cvu = createSliceReducer(initialState, ({ load, set, setFromPayload, setWithPayload }) => ({
  ...load({
    request: cvuConstants.CVU_REQUEST,
    success: cvuConstants.CVU_SUCCESS,
    failure: cvuConstants.CVU_FAILURE,
    reset: cvuConstants.RESET_CVU,
  }),
  [cvuConstants.CVU_SUCCESS_STATUS_CODE]: setWithPayload(
    { isLoading: false, error: false, fetched: true },
    'statusCode',
  ),
  [cvuConstants.CVU_FAILURE_STATUS_CODE]: setWithPayload({ isLoading: false, fetched: false }, 'statusCode'),
  [cvuConstants.RESET_STATUS_CODE_CVU]: set({ statusCode: 0 }),
  [cvuConstants.SET_CVU_IS_NULL]: setFromPayload('cvuIsNull'),
}));
