import { i18n } from '@/i18n/i18n';

/** A screen reader takes its voice from the language of the page. */
export function watchPageLanguage(): void {
  const tell = (language: string) => {
    document.documentElement.lang = language;
  };
  tell(i18n.language);
  i18n.on('languageChanged', tell);
}
