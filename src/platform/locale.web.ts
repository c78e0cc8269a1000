import type { DeviceLocale } from './locale.types';

/** The user's languages ("es-AR", "es-419", "zh-Hant-TW"), in order of preference. */
export function getDeviceLocales(): DeviceLocale[] {
  return navigator.languages.map((tag) => {
    const [languageCode, ...subtags] = tag.split('-');
    return { languageCode, countryCode: subtags.find((subtag) => /^[A-Z]{2}$/.test(subtag)) };
  });
}
