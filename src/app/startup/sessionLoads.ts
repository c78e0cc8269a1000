import { setDeviceCountry } from '@/api/actions/accountActions';
import { getMethods } from '@/api/actions/secondFactorMethodsActions';
import { readAfterLostPayments } from '@/api/actions/transactionsActions';
import { updateDeviceInfo } from '@/api/services/deviceInfo';
import { afterMoney } from '@/money/readings/afterMoney';
import { readings } from '@/money/readings/readings';
import { readAgain } from '@/money/readings/refresh';
import { deviceLocales } from '@/platform/locale';
import type { AppDispatch } from '@/store/store';

/** What the customer has, and then what nearly every screen needs. The home reads what it shows beside it. */
const { account, balances, totals, user, features, pairs, currencies } = readings;
/** What is wanted once money is to move. A screen that needs it earlier reads it itself. */
const { gateways, limits } = readings;

/** What every session begins with. */
export function loadSession(dispatch: AppDispatch): void {
  const country = deviceLocales()[0]?.countryCode;
  for (const reading of [account, balances, totals, user, features, pairs, currencies]) readAgain(reading);
  if (country) dispatch(setDeviceCountry(country));
  afterMoney(() => {
    for (const reading of [limits, gateways]) readAgain(reading);
    dispatch(getMethods());
    updateDeviceInfo();
  });
  dispatch(readAfterLostPayments()).catch(() => undefined);
}
