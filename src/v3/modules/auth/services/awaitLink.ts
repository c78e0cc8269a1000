import { loginConstants } from '@/store/constants/loginConstants';
import type { AppThunk } from '@/store/store';

/** The longest time for which the link in an e-mail is valid, in milliseconds. */
export const LINK_LASTS = 3_600_000;

let dropping: ReturnType<typeof setTimeout> | undefined;

/**
 * Lets a login wait for the link from an e-mail. The typed password is deleted when the link expires, even if
 * the application was restarted in between.
 */
export const awaitLink =
  (linkCountsUntil: number): AppThunk =>
  (dispatch, getState) => {
    clearTimeout(dropping);
    const rest = linkCountsUntil - Date.now();
    if (rest <= 0 || rest > LINK_LASTS) {
      dispatch({ type: loginConstants.ATTEMPT_DROPPED });
      return;
    }
    dispatch({ type: loginConstants.LINK_AWAITED, payload: { linkCountsUntil } });
    dropping = setTimeout(() => {
      if (getState().login.linkCountsUntil === linkCountsUntil) dispatch(awaitLink(linkCountsUntil));
    }, rest);
  };
