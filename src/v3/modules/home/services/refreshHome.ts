import { pricesReset } from '@/api/actions/chartPriceActions';
import { getContentPromotions } from '@/api/actions/contentActions';
import { getReminders } from '@/api/actions/remindersActions';
import { getTermsAndConditions } from '@/api/actions/termsAndConditionsActions';
import { checkZLT } from '@/api/actions/zltActions';
import type { AppThunk } from '@/store/store';

/**
 * Reloads what must be current at each visit of the home screen, apart from the data that `useDashboard`
 * keeps up to date. Server errors aren't shown: after a payment, customers would take them for its failure.
 */
export const refreshHome = (): AppThunk => (dispatch, getState) => {
  const { promotionsContent } = getState().content;
  // `promotionsContent` is an array until the first response arrives. That request has already been sent.
  const hasPromotions = !Array.isArray(promotionsContent);
  if (hasPromotions) dispatch(getContentPromotions());
  dispatch(getReminders());
  dispatch(getTermsAndConditions());
  dispatch(pricesReset());
  dispatch(checkZLT());
};
