import type { LanguageCode } from './accountLanguage';

/** One language's texts by key. */
export type TranslationTable = Record<string, string>;

/** What the server sends for a language: a text may be missing, null or empty. */
export type ServerTable = Record<string, string | null | undefined>;

/** Each language is a file of its own that is loaded when it is first shown. */
const languages: Record<LanguageCode, () => Promise<Record<string, TranslationTable>>[]> = {
  en: () => [import('./languages/en')],
  es: () => [import('./languages/es')],
  'es-AR': () => [import('./languages/es'), import('./languages/es-AR')],
  'es-CO': () => [import('./languages/es'), import('./languages/es-CO')],
  'es-ES': () => [import('./languages/es'), import('./languages/es-ES')],
  'es-MX': () => [import('./languages/es'), import('./languages/es-MX')],
  pt: () => [import('./languages/pt')],
};

export function isLanguageCode(language: string): language is LanguageCode {
  return Object.hasOwn(languages, language);
}

/** Loads the built-in texts of all features. A region's own texts replace the common Spanish ones. */
export async function builtInTable(language: LanguageCode): Promise<TranslationTable> {
  const modules = await Promise.all(languages[language]());
  return Object.assign({}, ...modules.flatMap((features) => Object.values(features)));
}

/** Merges the texts. Those of the server replace the built-in ones, unless they are missing or empty. */
export function mergeTranslations(
  server: ServerTable | null | undefined,
  builtIn: TranslationTable,
): TranslationTable {
  const merged = { ...builtIn };
  for (const [key, text] of Object.entries(server ?? {})) {
    if (typeof text === 'string' && text) merged[key] = text;
  }
  return merged;
}
