import type { LanguageCode } from './accountLanguage';

/** One language's texts by key. */
export type TranslationTable = Record<string, string>;

/** What the server sends for a language: a text may be missing, null or empty. */
export type ServerTable = Record<string, string | null | undefined>;

/** Each language has files of its own, which are loaded when the language is first shown. */
const languageImports: Record<LanguageCode, () => Promise<Record<string, TranslationTable>>[]> = {
  en: () => [import('./languages/en')],
  es: () => [import('./languages/es')],
  'es-AR': () => [import('./languages/es'), import('./languages/es-AR')],
  'es-CO': () => [import('./languages/es'), import('./languages/es-CO')],
  'es-ES': () => [import('./languages/es'), import('./languages/es-ES')],
  'es-MX': () => [import('./languages/es'), import('./languages/es-MX')],
  pt: () => [import('./languages/pt')],
};

export function isLanguageCode(language: string): language is LanguageCode {
  return Object.hasOwn(languageImports, language);
}

/** Loads the built-in texts of all features. A region's own texts replace the common Spanish ones. */
export async function builtInTable(language: LanguageCode): Promise<TranslationTable> {
  const languageModules = await Promise.all(languageImports[language]());
  const featureTables = languageModules.flatMap((languageModule) => Object.values(languageModule));
  return Object.assign({}, ...featureTables);
}

/** Merges the texts. Those of the server replace the built-in ones, unless they are missing or empty. */
export function mergeTranslations(
  serverTexts: ServerTable | null | undefined,
  builtInTexts: TranslationTable,
): TranslationTable {
  const merged = { ...builtInTexts };
  for (const [key, text] of Object.entries(serverTexts ?? {})) {
    if (typeof text === 'string' && text) merged[key] = text;
  }
  return merged;
}
