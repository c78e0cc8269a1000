import { i18n } from '@/i18n/i18n';

/** Keeps the page's `lang` attribute current, by which screen readers choose their voice. */
export function watchPageLanguage(): void {
  const setPageLanguage = (language: string) => {
    document.documentElement.lang = language;
  };
  setPageLanguage(i18n.language);
  i18n.on('languageChanged', setPageLanguage);
}
