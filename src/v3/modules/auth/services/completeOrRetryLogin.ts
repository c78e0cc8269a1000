import type { LoadOutcome } from '@/api/load';
import { loginConstants } from '@/store/constants/loginConstants';
import type { AppThunk } from '@/store/store';
import { getPendingCredentials } from './credentials';
import { loginAction } from './loginActions';
import { isRefused, type RouteAfterLogin, routeAfterLogin } from './loginRoute';

/**
 * Result of a login that waited for an e-mail: the next screen, "refused", or "unknown" if a response was
 * lost.
 */
export type LoginCompletion = RouteAfterLogin | 'refused' | 'unknown';

/**
 * Sends the waiting login again after a lost response. If the back end had already accepted the link or code,
 * the customer is now logged in without another e-mail; otherwise a new e-mail is sent. A login that was
 * started with the PIN is cancelled instead, and the PIN must be entered again, because any link can lead
 * here and another person may hold the phone by now.
 */
export const retryLogin = (): AppThunk<Promise<LoginCompletion>> => async (dispatch, getState) => {
  if (getState().biometry.fromPin) dispatch({ type: loginConstants.ATTEMPT_DROPPED });
  const waiting = getPendingCredentials(getState().login);
  if (!waiting) return 'refused';
  const outcome = await dispatch(loginAction(waiting));
  return routeAfterLogin(outcome) ?? (outcome && isRefused(outcome) ? 'refused' : 'unknown');
};

/**
 * Completes a waiting login with the link or code from its e-mail. If that is refused after an earlier
 * response was lost, the login is sent again.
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
