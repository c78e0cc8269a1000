import { loginConstants } from '@/store/constants/loginConstants';
import type { AppThunk } from '@/store/store';

/** So long the link of a mail counts at the most, in milliseconds. */
export const LINK_LASTS = 3_600_000;

let dropping: ReturnType<typeof setTimeout> | undefined;

/** The typed password waits for a link no longer than that counts, in this run or the next. */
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
