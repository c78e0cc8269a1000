import type { TOptions } from 'i18next';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { accountCountrySelector } from '@/store/selectors';

/** Texts that a country may have of its own: "ar_title" for Argentina, "title" for every other. */
export function useCountryTranslation() {
  const { t: translate, i18n } = useTranslation();
  const country = useSelector(accountCountrySelector)?.toLowerCase();
  const t = (key: string, options: TOptions = {}): string => {
    const ownKey = `${country}_${key}`;
    // The text of another language is no text of the country's.
    const hasOwn = country && i18n.exists(ownKey, { fallbackLng: [] });
    return translate(hasOwn ? ownKey : key, options);
  };
  return { t };
}
