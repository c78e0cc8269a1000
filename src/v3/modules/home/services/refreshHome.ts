import { getBalances } from '@/api/actions/balanceActions';
import { loadBalancesTree } from '@/api/actions/balancesTreeActions';
import { pricesReset } from '@/api/actions/chartPriceActions';
import { getPairs } from '@/api/actions/pairsActions';
import { getRates } from '@/api/actions/ratesActions';
import { getReminders } from '@/api/actions/remindersActions';
import { getTermsAndConditions } from '@/api/actions/termsAndConditionsActions';
import type { AppThunk } from '@/store/store';
import { refreshHomeQueries } from '@/v3/modules/balance/services/homeQueries';
import { loadMissingAccount } from '@/v3/modules/balance/services/missingAccount';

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
};
