import { cvuConstants } from '@/store/constants/cvuConstants';
import type { AppAction } from '@/store/slice';
import type { CvuAccount } from '@/store/slices/cvu';
import type { AppThunk } from '@/store/store';
import { showUnknownOutcome } from '../change';
import { endpoints } from '../endpoints';
import { load } from '../load';
import { type ApiFailure, type ApiResponse, UnusableResponse } from '../request/answer';

/** Stores the whole response body, since the screens read its error code. */
const createCvuFailure = ({ data }: ApiFailure): AppAction => ({
  type: cvuConstants.CVU_FAILURE,
  payload: { error: data },
});

/** Treats a response without an account number as a failure, since no screen can show such an account. */
async function requireAccountNumber(request: Promise<ApiResponse<CvuAccount> | undefined>) {
  const response = await request;
  if (response && !response.data?.cvu_id) throw new UnusableResponse(cvuConstants.CVU_REQUEST);
  return response;
}

export const getCvu = () =>
  load({
    request: cvuConstants.CVU_REQUEST,
    send: (api) => requireAccountNumber(api.get<CvuAccount>(endpoints.cvuUrl)),
    success: cvuConstants.CVU_SUCCESS,
    failure: createCvuFailure,
  });

export const createCvu = () =>
  load({
    request: cvuConstants.CVU_REQUEST,
    send: (api) => requireAccountNumber(api.post<CvuAccount>(endpoints.cvuUrl)),
    success: cvuConstants.CVU_SUCCESS,
    failure: createCvuFailure,
    changes: { callerShowsOutcome: true },
  });

/**
 * Changes the alias. The HTTP status is stored too, since the screen chooses its message by the status. After
 * a lost response the account is reloaded, which shows whether it has the new alias.
 */
export const modifyCvu =
  (body: { cvu_label: string }): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    let statusCode: number | undefined;
    const outcome = await dispatch(
      load({
        request: cvuConstants.CVU_REQUEST,
        send: (api) => requireAccountNumber(api.put<CvuAccount>(endpoints.cvuUrl, body)),
        success: ({ data, status }) => {
          statusCode = status;
          return { type: cvuConstants.CVU_SUCCESS, payload: { data } };
        },
        failure: (failure) => {
          statusCode = failure.status;
          return createCvuFailure(failure);
        },
        changes: { reload: getCvu, isResponseComplete: true, callerShowsOutcome: true },
      }),
    );
    if (outcome.status === 'unknown') {
      if (getState().cvu.data?.cvu_label === body.cvu_label) statusCode = 200;
      else showUnknownOutcome('unknown_outcome_of_change');
    }
    if (outcome.status === 'done' || statusCode === 200) {
      dispatch({ type: cvuConstants.CVU_SUCCESS_STATUS_CODE, payload: { statusCode } });
    } else if (outcome.status !== 'skipped') {
      dispatch({ type: cvuConstants.CVU_FAILURE_STATUS_CODE, payload: { statusCode } });
    }
  };

export const setCvuIsNull = (cvuIsNull: boolean): AppAction => ({
  type: cvuConstants.SET_CVU_IS_NULL,
  payload: { cvuIsNull },
});
