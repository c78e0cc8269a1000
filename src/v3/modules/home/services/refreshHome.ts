import { getBalances } from '@/api/actions/balanceActions';
import { loadBalancesTree } from '@/api/actions/balancesTreeActions';
import { pricesReset } from '@/api/actions/chartPriceActions';
import { loadMissingAccount } from '@/api/actions/missingAccount';
import { getPairs } from '@/api/actions/pairsActions';
import { getRates } from '@/api/actions/ratesActions';
import { getReminders } from '@/api/actions/remindersActions';
import { getTermsAndConditions } from '@/api/actions/termsAndConditionsActions';
import { checkZLT } from '@/api/actions/zltActions';
import { refreshHomeQueries } from '@/app/shared/homeQueries';
import type { AppThunk } from '@/store/store';

/** What has to be new whenever the customer comes to the home. Nothing waits for anything else. */
export const refreshHome = (): AppThunk => (dispatch) => {
  dispatch(loadMissingAccount());
  dispatch(loadBalancesTree());
  dispatch(getRates());
  dispatch(getBalances());
  refreshHomeQueries(true);
  dispatch(getReminders());
  dispatch(getTermsAndConditions());
  dispatch(pricesReset());
  dispatch(getPairs(true));
  dispatch(checkZLT());
};
