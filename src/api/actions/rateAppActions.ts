import { askForStoreReview } from '@/platform/storeReview';
import { setAskingPermission } from '@/store/appActions';
import { rateAppConstants } from '@/store/constants/rateAppConstants';
import type { AppThunk } from '@/store/store';
import { endpoints } from '../endpoints';
import { countEvent } from '../host';
import { type LoadOutcome, load } from '../load';

interface PendingReview {
  pending_review: boolean;
}

/**
 * Asks the user to rate the application when the server wants it, or by force. `onDone` hears when the question is
 * over, whatever came of it; not when there was none.
 */
export const getPendingReview =
  (
    force = false,
    onDone?: () => void,
    preferInApp = true,
  ): AppThunk<Promise<LoadOutcome<{ data: PendingReview }>>> =>
  async (dispatch, getState) => {
    const { askingPermission } = getState().app;
    const outcome = await dispatch(
      load({
        request: rateAppConstants.GET_PENDING_REVIEW_REQUEST,
        isQuiet: true,
        send: (api) => api.get<PendingReview>(endpoints.rateApp),
        success: rateAppConstants.GET_PENDING_REVIEW_SUCCESS,
        failure: (error) => ({ type: rateAppConstants.GET_PENDING_REVIEW_FAILURE, payload: { error } }),
      }),
    );
    const isDue = force || (outcome.ended === 'done' && outcome.payload.data?.pending_review === true);
    if (isDue && !askingPermission) dispatch(openReview(preferInApp, onDone));
    return outcome;
  };

const openReview =
  (preferInApp: boolean, onDone?: () => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(setAskingPermission(true));
    const pages = { ios: endpoints.appStore, android: endpoints.playStore };
    const hasOpened = await askForStoreReview(pages, preferInApp).catch(() => false);
    if (hasOpened) {
      dispatch(setPendingReview());
      countEvent((events) => events.rateAppModalOpenEvent(getState().user.data?.email));
    }
    onDone?.();
    dispatch(setAskingPermission(false));
  };

/** Tells the server whether the user is still to be asked. */
export const setPendingReview = (pending_review = false) =>
  load({
    request: rateAppConstants.SET_PENDING_REVIEW_REQUEST,
    isQuiet: true,
    send: (api) => api.post(endpoints.rateApp, { pending_review }),
    success: () => ({ type: rateAppConstants.SET_PENDING_REVIEW_SUCCESS, payload: {} }),
    failure: (error) => ({ type: rateAppConstants.SET_PENDING_REVIEW_FAILURE, payload: { error } }),
  });
