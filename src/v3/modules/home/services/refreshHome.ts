import { pricesReset } from '@/api/actions/chartPriceActions';
import { getContentPromotions } from '@/api/actions/contentActions';
import { getReminders } from '@/api/actions/remindersActions';
import { getTermsAndConditions } from '@/api/actions/termsAndConditionsActions';
import { checkZLT } from '@/api/actions/zltActions';
import type { AppThunk } from '@/store/store';

/** What has to be new whenever the customer comes to the home, beside the readings that it shows. */
export const refreshHome = (): AppThunk => (dispatch, getState) => {
  const { promotionsContent } = getState().content;
  // The first answer is on its way from the start on.
  if (!Array.isArray(promotionsContent)) dispatch(getContentPromotions());
  dispatch(getReminders());
  dispatch(getTermsAndConditions());
  dispatch(pricesReset());
  dispatch(checkZLT());
};
