import { flagOf, listCountries } from '@/lib/core/countryTable';
import type { Place } from '@/store/slices/countries';

interface CountryOption {
  country: string;
  label: string;
}

const toOption = ({ code, name }: Place): CountryOption => ({
  country: code,
  label: `${flagOf(code)}  ${name}`,
});

export const countryOptions = (places: readonly Place[] = []): CountryOption[] => places.map(toOption);

export const allCountryOptions = (language: string): CountryOption[] => listCountries(language).map(toOption);
