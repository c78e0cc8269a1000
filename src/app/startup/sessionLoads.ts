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

/** What the customer has, and who they are. */
const { account, balances, totals, user, features } = readings;
/** What is wanted later. A screen that needs it earlier, as the home does, reads it itself. */
const { pairs, currencies, limits, gateways } = readings;

/**
 * What every session begins with. A slow line takes only a few questions at a time, and the balances look first whether an earlier
 * payment is still on its way: with more beside them they would come last.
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
