export interface Texts {
  es: string;
  pt: string;
  en: string;
}

/** A text for the customer in the language that the request names; Spanish where it names none of these. */
export function say(language: string, texts: Texts): string {
  const code = language.slice(0, 2);
  return code === 'pt' || code === 'en' ? texts[code] : texts.es;
}
