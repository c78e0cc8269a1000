import { getFlagEmoji, listCountries } from '@/lib/core/countryNames';
import type { Place } from '@/store/slices/countries';

interface CountryOption {
  country: string;
  label: string;
}

const toOption = ({ code, name }: Place): CountryOption => ({
  country: code,
  label: `${getFlagEmoji(code)}  ${name}`,
});

export const toCountryOptions = (places: readonly Place[] = []): CountryOption[] => places.map(toOption);

export const getAllCountryOptions = (language: string): CountryOption[] =>
  listCountries(language).map(toOption);
