import { getLocales } from 'expo-localization';
import type { DeviceLocale } from './locale.types';

/** The languages that the owner of the device prefers, the first one first. */
export function deviceLocales(): DeviceLocale[] {
  return getLocales().map(({ languageCode, languageRegionCode }) => ({
    languageCode: languageCode ?? undefined,
    countryCode: languageRegionCode ?? undefined,
  }));
}
