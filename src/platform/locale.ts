import { getLocales } from 'expo-localization';
import type { DeviceLocale } from './locale.types';

/** The languages that the owner of the device prefers, the first one first. */
export function deviceLocales(): DeviceLocale[] {
  return getLocales().map(({ languageCode, languageRegionCode, regionCode }) => ({
    languageCode: languageCode ?? undefined,
    // The Spanish of Latin America, "es-419", names no country; iPhones tell theirs beside it.
    countryCode: [languageRegionCode, regionCode].find((code) => /^[A-Z]{2}$/.test(code ?? '')) ?? undefined,
  }));
}
