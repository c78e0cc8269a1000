import { userFormatSettings } from '@/lib/core/numberFormats';
import { accountCountrySelector } from '@/store/selectors';
import { store } from '@/store/store';

/** Amounts are written as in the customer's country from the first screen on, whichever that is. */
export function followCountry(): void {
  let known: string | undefined;
  store.subscribe(() => {
    const country = accountCountrySelector(store.getState());
    if (!country || country === known) return;
    known = country;
    userFormatSettings(country);
  });
}
