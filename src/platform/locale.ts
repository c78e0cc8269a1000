import { getLocales } from 'expo-localization';
import type { DeviceLocale } from './locale.types';

/** The languages that the device's owner prefers, in order of preference. */
export function getDeviceLocales(): DeviceLocale[] {
  return getLocales().map(({ languageCode, languageRegionCode, regionCode }) => {
    // "es-419", the Spanish of Latin America, names no country. iPhones then have the country in
    // `regionCode`.
    const countryCode = [languageRegionCode, regionCode].find((code) => /^[A-Z]{2}$/.test(code ?? ''));
    return { languageCode: languageCode ?? undefined, countryCode: countryCode ?? undefined };
  });
}
