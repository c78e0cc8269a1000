import { userFormatSettings } from '@/lib/core/numberFormats';
import { deviceLocales } from '@/platform/locale';
import { accountDataSelector, isAccountLoadedSelector } from '@/store/selectors';
import { store } from '@/store/store';

/** Formats numbers as in the customer's country, or as in the device's region until the country is known. */
export function syncNumberFormat(): void {
  const [device] = deviceLocales();
  let followed: string | undefined;
  const follow = () => {
    const state = store.getState();
    const account = isAccountLoadedSelector(state) ? accountDataSelector(state) : undefined;
    const country = account?.country || device?.countryCode || null;
    const currency = account?.currency;
    const next = `${country} ${currency}`;
    if (next === followed) return;
    followed = next;
    userFormatSettings(country, currency);
  };
  follow();
  store.subscribe(follow);
}
