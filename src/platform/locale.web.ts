import type { DeviceLocale } from './locale.types';

/** The languages that the browser asks its pages for ("es-AR", "es-419", "zh-Hant-TW"), the first one first. */
export function deviceLocales(): DeviceLocale[] {
  return navigator.languages.map((tag) => {
    const [languageCode, ...subtags] = tag.split('-');
    return { languageCode, countryCode: subtags.find((subtag) => /^[A-Z]{2}$/.test(subtag)) };
  });
}
