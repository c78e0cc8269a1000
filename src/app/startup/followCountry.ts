import { userFormatSettings } from '@/lib/core/numberFormats';
import { deviceLocales } from '@/platform/locale';
import { accountDataSelector, isAccountKnownSelector } from '@/store/selectors';
import { store } from '@/store/store';

/** Numbers are written as in the customer's country; until that is known, as in the device's region. */
export function followCountry(): void {
  const [device] = deviceLocales();
  let followed: string | null | undefined;
  const follow = () => {
    const state = store.getState();
    const account = isAccountKnownSelector(state) ? accountDataSelector(state) : undefined;
    const country = account?.country || device?.countryCode || null;
    if (country === followed) return;
    followed = country;
    userFormatSettings(country);
  };
  follow();
  store.subscribe(follow);
}
