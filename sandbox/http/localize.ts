export interface Texts {
  es: string;
  pt: string;
  en: string;
}

/**
 * Returns a text in the language of the request, or in Spanish if there is no text in that language. A single
 * text is for all languages.
 */
export function localize(language: string, texts: string | Texts): string {
  if (typeof texts === 'string') return texts;
  const languageCode = language.slice(0, 2);
  return languageCode === 'pt' || languageCode === 'en' ? texts[languageCode] : texts.es;
}
