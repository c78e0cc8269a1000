export interface Texts {
  es: string;
  pt: string;
  en: string;
}

/** Returns a text in the language of the request, or in Spanish if there is no text in that language. */
export function localize(language: string, texts: Texts): string {
  const code = language.slice(0, 2);
  return code === 'pt' || code === 'en' ? texts[code] : texts.es;
}
