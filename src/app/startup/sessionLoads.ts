import { setDeviceCountry } from '@/api/actions/accountActions';
import { getMethods } from '@/api/actions/secondFactorMethodsActions';
import { readAfterLostPayments } from '@/api/actions/transactionsActions';
import { updateDeviceInfo } from '@/api/services/deviceInfo';
import { readings } from '@/money/readings/readings';
import { readAgain } from '@/money/readings/refresh';
import { deviceLocales } from '@/platform/locale';
import type { AppDispatch } from '@/store/store';

/** What nearly every screen needs. The home reads what it shows beside it. */
const { account, user, features, pairs, currencies, gateways, limits } = readings;

/** What every session begins with. Each load goes its own way; none waits for another. */
export function loadSession(dispatch: AppDispatch): void {
  const country = deviceLocales()[0]?.countryCode;
  for (const reading of [account, user, features, pairs, currencies, gateways, limits]) readAgain(reading);
  dispatch(getMethods());
  if (country) dispatch(setDeviceCountry(country));
  updateDeviceInfo();
  dispatch(readAfterLostPayments()).catch(() => undefined);
}
