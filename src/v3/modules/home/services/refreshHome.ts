import { pricesReset } from '@/api/actions/chartPriceActions';
import { getContentPromotions } from '@/api/actions/contentActions';
import { getReminders } from '@/api/actions/remindersActions';
import { getTermsAndConditions } from '@/api/actions/termsAndConditionsActions';
import { checkZLT } from '@/api/actions/zltActions';
import type { AppThunk } from '@/store/store';

/** What has to be new whenever the customer comes to the home, beside the readings that it shows. */
export const refreshHome = (): AppThunk => (dispatch, getState) => {
  const { promotionsContent } = getState().content;
  // What couldn't be had.
  if (!Array.isArray(promotionsContent) && !promotionsContent.data) dispatch(getContentPromotions());
  dispatch(getReminders());
  dispatch(getTermsAndConditions());
  dispatch(pricesReset());
  dispatch(checkZLT());
};
