import { setDeviceCountry } from '@/api/actions/accountActions';
import { getMethods } from '@/api/actions/secondFactorMethodsActions';
import { readAfterLostPayments } from '@/api/actions/transactionsActions';
import { updateDeviceInfo } from '@/api/services/deviceInfo';
import { afterMoney } from '@/money/readings/afterMoney';
import { readings } from '@/money/readings/readings';
import { readAgain } from '@/money/readings/refresh';
import { readLastMovements } from '@/money/transactions/lastMovements';
import { deviceLocales } from '@/platform/locale';
import type { AppDispatch } from '@/store/store';
import { readReferrals } from '@/v3/modules/referrals/useReferrals';

/** Loaded first: what the customer has, and who they are. */
const { account, balances, totals, user, features } = readings;
/** Loaded later. A screen that needs one of these earlier, as the home screen does, loads it itself. */
const { pairs, currencies, limits, gateways } = readings;

/**
 * Sends the requests that every session begins with. A slow connection handles only a few at a time, and the
 * balances first wait until it is known whether an earlier payment is still under way. With more requests
 * beside them they would come last.
 */
export function loadSession(dispatch: AppDispatch): void {
  const country = deviceLocales()[0]?.countryCode;
  for (const reading of [account, balances, totals, user, features]) readAgain(reading);
  readLastMovements();
  if (country) dispatch(setDeviceCountry(country));
  afterMoney(() => {
    for (const reading of [pairs, currencies, limits, gateways]) readAgain(reading);
    dispatch(getMethods());
    updateDeviceInfo();
    readReferrals();
  });
  dispatch(readAfterLostPayments()).catch(() => undefined);
}
