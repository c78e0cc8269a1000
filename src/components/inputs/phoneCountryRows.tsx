import { TextView } from '@zelto/norvela';
import { flagOf } from '@/lib/core/countryTable';
import { phoneCountries } from '@/lib/core/phoneNumbers';

/** Returns the rows of the country list of a phone number field. */
export const phoneCountryRows = (language: string) =>
  phoneCountries(language).map((country) => ({
    ...country,
    label: `${country.name} (${country.callingCode})`,
    image: <TextView fontSize="SubheadlineL">{flagOf(country.code)}</TextView>,
  }));
