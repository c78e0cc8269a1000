import { endpoints } from '@/api/endpoints';
import { type LoadOutcome, load } from '@/api/load';
import { pathSegment } from '@/api/pathSegment';
import { createRequestConfig } from '@/api/request/APIConfig';
import { loginConstants } from '@/store/constants/loginConstants';
import type { AppThunk } from '@/store/store';

/**
 * Freezes the account after a login attempt by another person. The request is sent without the session,
 * because an intruder may have ended it.
 */
export const freezeUser =
  (attemptId: string, onError: () => void): AppThunk<Promise<LoadOutcome>> =>
  async (dispatch) => {
    const outcome = await dispatch(
      load({
        request: loginConstants.FREEZE_USER_REQUEST,
        success: loginConstants.FREEZE_USER_SUCCESS,
        failure: loginConstants.FREEZE_USER_FAILURE,
        skipIf: ({ login }) => login.isLoading,
        config: () => createRequestConfig(),
        // The screen that calls this opens the login in any case and shows the outcome there.
        changes: { callerShowsOutcome: true },
        send: (api) => api.post(endpoints.freezeUrl(pathSegment(attemptId, 'text'))),
      }),
    );
    if (outcome.type === loginConstants.FREEZE_USER_FAILURE) onError();
    return outcome;
  };
