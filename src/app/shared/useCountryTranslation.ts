import type { TOptions } from 'i18next';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { i18n } from '@/i18n/i18n';
import { accountCountrySelector } from '@/store/selectors';

/** Returns the key of the country's own text if there is one, else the common key. */
export function getCountryKey(key: string, country?: string): string {
  const ownKey = `${country?.toLowerCase()}_${key}`;
  // No fallback language: the country's own text is used only if it exists in the current language.
  return country && i18n.exists(ownKey, { fallbackLng: [] }) ? ownKey : key;
}

/** Translates with the country's own text if there is one ("ar_title" for Argentina), else with "title". */
export function useCountryTranslation() {
  const { t: translate } = useTranslation();
  const country = useSelector(accountCountrySelector);
  const t = (key: string, options: TOptions = {}): string => translate(getCountryKey(key, country), options);
  return { t };
}
