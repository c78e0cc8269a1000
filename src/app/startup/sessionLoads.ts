import { setDeviceCountry } from '@/api/actions/accountActions';
import { getMethods } from '@/api/actions/secondFactorMethodsActions';
import { reloadIfPaymentsUnresolved } from '@/api/actions/transactionsActions';
import { updateDeviceInfo } from '@/api/services/deviceInfo';
import { loadIfStale } from '@/money/resources/refresh';
import { resources } from '@/money/resources/resources';
import { runAfterBalances } from '@/money/resources/runAfterBalances';
import { prefetchLastMovements } from '@/money/transactions/lastMovements';
import { getDeviceLocales } from '@/platform/locale';
import type { AppDispatch } from '@/store/store';
import { prefetchReferrals } from '@/v3/modules/referrals/useReferrals';

/** Loaded first: what the customer has, and who they are. */
const { account, balances, totals, user, features } = resources;
/** Loaded later. A screen that needs one of these earlier, as the home screen does, loads it itself. */
const { currencies, limits, gateways } = resources;

/**
 * Sends the requests that every session begins with. A slow connection handles only a few at a time, and the
 * balances first wait until it is known whether an earlier payment is still pending. If all requests were
 * sent at once, the balances would arrive last.
 */
export function loadSession(dispatch: AppDispatch): void {
  const country = getDeviceLocales()[0]?.countryCode;
  for (const resource of [account, balances, totals, user, features]) loadIfStale(resource);
  prefetchLastMovements();
  if (country) dispatch(setDeviceCountry(country));
  runAfterBalances(() => {
    for (const resource of [currencies, limits, gateways]) loadIfStale(resource);
    dispatch(getMethods());
    updateDeviceInfo();
    prefetchReferrals();
  });
  dispatch(reloadIfPaymentsUnresolved()).catch(() => undefined);
}
