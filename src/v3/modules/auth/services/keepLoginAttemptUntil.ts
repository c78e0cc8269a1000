import { loginConstants } from '@/store/constants/loginConstants';
import type { AppThunk } from '@/store/store';

/** The longest time for which the link in an e-mail is valid, in milliseconds. */
export const LINK_LIFETIME_MS = 3_600_000;

let expiryTimer: ReturnType<typeof setTimeout> | undefined;

/**
 * Keeps a login pending until the link from its e-mail expires. The typed password is deleted then, even if
 * the application was restarted in between.
 */
export const keepLoginAttemptUntil =
  (linkCountsUntil: number): AppThunk =>
  (dispatch, getState) => {
    clearTimeout(expiryTimer);
    const remainingMs = linkCountsUntil - Date.now();
    if (remainingMs <= 0 || remainingMs > LINK_LIFETIME_MS) {
      dispatch({ type: loginConstants.ATTEMPT_DROPPED });
      return;
    }
    dispatch({ type: loginConstants.LINK_AWAITED, payload: { linkCountsUntil } });
    expiryTimer = setTimeout(() => {
      // The link has expired by now, so the same call drops the login.
      if (getState().login.linkCountsUntil === linkCountsUntil)
        dispatch(keepLoginAttemptUntil(linkCountsUntil));
    }, remainingMs);
  };
