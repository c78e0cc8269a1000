import type { LoadOutcome } from '@/api/load';
import { loginConstants } from '@/store/constants/loginConstants';
import type { AppThunk } from '@/store/store';
import { waitingCredentials } from './credentials';
import { loginAction } from './loginActions';
import { isRefused, type RouteAfterLogin, routeAfterLogin } from './loginRoute';

/** Where a login that waits for a mail leads next, if anybody can tell. */
export type WaitingEnd = RouteAfterLogin | 'refused' | 'unknown';

/**
 * Whoever was let in by an answer that got lost needs no mail any more, and everybody else gets another one. What the PIN has
 * begun only the PIN begins again: any link leads here, and somebody else may hold the phone by now.
 */
export const logInAgain = (): AppThunk<Promise<WaitingEnd>> => async (dispatch, getState) => {
  if (getState().biometry.fromPin) dispatch({ type: loginConstants.ATTEMPT_DROPPED });
  const waiting = waitingCredentials(getState().login);
  if (!waiting) return 'refused';
  const outcome = await dispatch(loginAction(waiting));
  return routeAfterLogin(outcome) ?? (outcome && isRefused(outcome) ? 'refused' : 'unknown');
};

/** Ends a login that waits for a mail by what that has brought. */
export const endWaiting =
  (complete: AppThunk<Promise<LoadOutcome>>): AppThunk<Promise<WaitingEnd>> =>
  async (dispatch, getState) => {
    const { mayBeUsedUp } = getState().login;
    const { ended } = await dispatch(complete);
    if (ended === 'done') return 'HomeLoader';
    if (ended !== 'refused') return 'unknown';
    return mayBeUsedUp ? dispatch(logInAgain()) : 'refused';
  };
