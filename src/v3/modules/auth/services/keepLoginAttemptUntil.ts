import { loginConstants } from '@/store/constants/loginConstants';
import type { AppThunk } from '@/store/store';

/** The longest time for which the link in an e-mail is valid, in milliseconds. */
export const LINK_LIFETIME_MS = 3_600_000;

let expiryTimer: ReturnType<typeof setTimeout> | undefined;

/**
 * Lets a login wait for the link from an e-mail. The typed password is deleted when the link expires, even if
 * the application was restarted in between.
 */
export const keepLoginAttemptUntil =
  (linkCountsUntil: number): AppThunk =>
  (dispatch, getState) => {
    clearTimeout(expiryTimer);
    const rest = linkCountsUntil - Date.now();
    if (rest <= 0 || rest > LINK_LIFETIME_MS) {
      dispatch({ type: loginConstants.ATTEMPT_DROPPED });
      return;
    }
    dispatch({ type: loginConstants.LINK_AWAITED, payload: { linkCountsUntil } });
    expiryTimer = setTimeout(() => {
      if (getState().login.linkCountsUntil === linkCountsUntil)
        dispatch(keepLoginAttemptUntil(linkCountsUntil));
    }, rest);
  };
