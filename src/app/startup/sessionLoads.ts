import { getAccountData, setDeviceCountry } from '@/api/actions/accountActions';
import { getCurrencies } from '@/api/actions/currenciesActions';
import { getFeatures } from '@/api/actions/featuresActions';
import { getAllGateways } from '@/api/actions/gatewaysActions';
import { getLimits } from '@/api/actions/limitsActions';
import { getPairs } from '@/api/actions/pairsActions';
import { getMethods } from '@/api/actions/secondFactorMethodsActions';
import { readAfterLostPayments } from '@/api/actions/transactionsActions';
import { getUser } from '@/api/actions/userActions';
import { updateDeviceInfo } from '@/api/services/deviceInfo';
import { deviceLocales } from '@/platform/locale';
import type { AppDispatch } from '@/store/store';

/** What every session begins with. Each load goes its own way; none waits for another. */
export function loadSession(dispatch: AppDispatch): void {
  const country = deviceLocales()[0]?.countryCode;
  dispatch(getPairs(true, 'LAZY_FETCH'));
  dispatch(getUser());
  dispatch(getMethods());
  dispatch(getAccountData(true));
  if (country) dispatch(setDeviceCountry(country));
  dispatch(getLimits());
  dispatch(getAllGateways());
  dispatch(getFeatures());
  dispatch(getCurrencies());
  updateDeviceInfo();
  dispatch(readAfterLostPayments()).catch(() => undefined);
}
