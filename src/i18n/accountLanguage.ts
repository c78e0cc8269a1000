import { languages } from '@/store/constants/languages';

export type LanguageCode = 'en' | 'es' | 'es-AR' | 'es-ES' | 'es-MX' | 'es-CO' | 'pt';

export const DEFAULT_LANGUAGE = languages.DEFAULT_LANG;

const SPANISH_BY_COUNTRY: Partial<Record<string, LanguageCode>> = {
  AR: 'es-AR',
  CO: 'es-CO',
  ES: 'es-ES',
  MX: 'es-MX',
};

/** Returns the code of the texts for a language ("es") and a country ("AR"), such as "es-AR". */
export function getAccountLanguage(language?: string, country = ''): LanguageCode {
  if (language === 'es') return SPANISH_BY_COUNTRY[country] ?? 'es';
  return language === 'pt' || language === 'en' ? language : DEFAULT_LANGUAGE;
}
