import { findCountry, type SpanishLocale } from '@/lib/core/countries';
import { languages } from '@/store/constants/languages';

export type LanguageCode = 'en' | 'pt' | SpanishLocale;

export const DEFAULT_LANGUAGE = languages.DEFAULT_LANG;

/** Returns the code of the texts for a language ("es") and a country ("AR"), such as "es-AR". */
export function getAccountLanguage(language?: string, country = ''): LanguageCode {
  if (language === 'es') return findCountry(country)?.spanish ?? 'es';
  if (language === 'pt' || language === 'en') return language;
  return DEFAULT_LANGUAGE;
}
