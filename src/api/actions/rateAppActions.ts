import { requestStoreReview } from '@/platform/storeReview';
import { setAskingPermission } from '@/store/appActions';
import { rateAppConstants } from '@/store/constants/rateAppConstants';
import type { AppThunk } from '@/store/store';
import { endpoints } from '../endpoints';
import { trackEvent } from '../host';
import { type LoadOutcome, load } from '../load';

interface PendingReview {
  pending_review: boolean;
}

/**
 * Asks the customer to rate the application if the back end wants it or `force` is set. `onDone` is called
 * after the question, whatever its outcome, but not if the customer wasn't asked.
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
        isBackground: true,
        send: (api) => api.get<PendingReview>(endpoints.rateApp),
        success: rateAppConstants.GET_PENDING_REVIEW_SUCCESS,
        failure: (error) => ({ type: rateAppConstants.GET_PENDING_REVIEW_FAILURE, payload: { error } }),
      }),
    );
    const isPending = outcome.status === 'done' && outcome.payload.data?.pending_review === true;
    const shouldAsk = (force || isPending) && !askingPermission;
    if (shouldAsk) dispatch(openReview(preferInApp, onDone));
    return outcome;
  };

const openReview =
  (preferInApp: boolean, onDone?: () => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(setAskingPermission(true));
    const storePages = { ios: endpoints.appStore, android: endpoints.playStore };
    const isReviewOpen = await requestStoreReview(storePages, preferInApp).catch(() => false);
    if (isReviewOpen) {
      dispatch(setPendingReview());
      trackEvent((events) => events.rateAppModalOpenEvent(getState().user.data?.email));
    }
    onDone?.();
    dispatch(setAskingPermission(false));
  };

/** Tells the back end whether the customer still has to be asked for a rating. */
export const setPendingReview = (pending_review = false) =>
  load({
    request: rateAppConstants.SET_PENDING_REVIEW_REQUEST,
    isBackground: true,
    send: (api) => api.post(endpoints.rateApp, { pending_review }),
    success: () => ({ type: rateAppConstants.SET_PENDING_REVIEW_SUCCESS, payload: {} }),
    failure: (error) => ({ type: rateAppConstants.SET_PENDING_REVIEW_FAILURE, payload: { error } }),
  });
