import { TextView } from '@zelto/norvela';
import { getFlagEmoji } from '@/lib/core/countryNames';
import { getPhoneCountries } from '@/lib/core/phoneNumbers';

/** Returns the rows of the country list of a phone number field. */
export const phoneCountryRows = (language: string) =>
  getPhoneCountries(language).map((country) => ({
    ...country,
    label: `${country.name} (${country.callingCode})`,
    image: <TextView fontSize="SubheadlineL">{getFlagEmoji(country.code)}</TextView>,
  }));
