import { userFormatSettings } from '@/lib/core/numberFormats';
import { getDeviceLocales } from '@/platform/locale';
import { accountDataSelector, isAccountLoadedSelector } from '@/store/selectors';
import { store } from '@/store/store';

/** Formats numbers as in the customer's country, or as in the device's region until the country is known. */
export function syncNumberFormat(): void {
  const [device] = getDeviceLocales();
  let currentSettings: string | undefined;
  const updateFormat = () => {
    const state = store.getState();
    const account = isAccountLoadedSelector(state) ? accountDataSelector(state) : undefined;
    const country = account?.country || device?.countryCode || null;
    const currency = account?.currency;
    const settings = `${country} ${currency}`;
    if (settings === currentSettings) return;
    currentSettings = settings;
    userFormatSettings(country, currency);
  };
  updateFormat();
  store.subscribe(updateFormat);
}
