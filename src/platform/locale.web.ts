import type { DeviceLocale } from './locale.types';

/** The languages that the browser asks its pages for, the first one first. */
export function deviceLocales(): DeviceLocale[] {
  return navigator.languages.map((tag) => {
    const { language, region } = new Intl.Locale(tag);
    return { languageCode: language, countryCode: region };
  });
}
