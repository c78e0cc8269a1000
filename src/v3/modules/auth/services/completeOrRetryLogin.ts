import type { LoadOutcome } from '@/api/load';
import { loginConstants } from '@/store/constants/loginConstants';
import type { AppThunk } from '@/store/store';
import { getPendingCredentials } from './credentials';
import { loginAction } from './loginActions';
import { getRouteAfterLogin, isLoginRefused, type RouteAfterLogin } from './loginRoute';

/**
 * Result of a login that was pending until its e-mail arrived: the next screen, "refused", or "unknown" if a
 * response was lost.
 */
export type LoginCompletion = RouteAfterLogin | 'refused' | 'unknown';

/**
 * Sends the pending login again after a lost response. If the back end had already accepted the link or code,
 * the customer is now logged in without another e-mail; otherwise a new e-mail is sent. A login that was
 * started with the PIN is cancelled instead, and the PIN must be entered again, because any link can lead
 * here and another person may hold the phone by now.
 */
export const retryLogin = (): AppThunk<Promise<LoginCompletion>> => async (dispatch, getState) => {
  if (getState().biometry.fromPin) dispatch({ type: loginConstants.ATTEMPT_DROPPED });
  const credentials = getPendingCredentials(getState().login);
  if (!credentials) return 'refused';

  const outcome = await dispatch(loginAction(credentials));
  const route = getRouteAfterLogin(outcome);
  if (route) return route;
  return outcome && isLoginRefused(outcome) ? 'refused' : 'unknown';
};

/**
 * Completes a pending login with the link or code from its e-mail. If the back end refuses the link or code
 * after an earlier response was lost, sends the login again.
 */
export const completeOrRetryLogin =
  (complete: AppThunk<Promise<LoadOutcome>>): AppThunk<Promise<LoginCompletion>> =>
  async (dispatch, getState) => {
    const { mayBeUsedUp } = getState().login;
    const { status } = await dispatch(complete);
    if (status === 'done') return 'HomeLoader';
    if (status !== 'refused') return 'unknown';
    return mayBeUsedUp ? dispatch(retryLogin()) : 'refused';
  };
