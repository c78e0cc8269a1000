import type { TOptions } from 'i18next';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { i18n } from '@/i18n/i18n';
import { accountCountrySelector } from '@/store/selectors';

/** The key under which a country has a text of its own, else the common one. */
export function keyOfCountry(key: string, country?: string): string {
  const ownKey = `${country?.toLowerCase()}_${key}`;
  // No fallback: a country's text that exists only in another language doesn't count.
  return country && i18n.exists(ownKey, { fallbackLng: [] }) ? ownKey : key;
}

/** Texts that a country may have of its own: "ar_title" for Argentina, "title" for every other. */
export function useCountryTranslation() {
  const { t: translate } = useTranslation();
  const country = useSelector(accountCountrySelector);
  const t = (key: string, options: TOptions = {}): string => translate(keyOfCountry(key, country), options);
  return { t };
}
