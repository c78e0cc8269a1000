import type { LanguageCode } from './accountLanguage';
import en from './texts/onboarding/en.json';
import es from './texts/onboarding/es.json';
import esAR from './texts/onboarding/es-AR.json';
import esES from './texts/onboarding/es-ES.json';
import pt from './texts/onboarding/pt.json';

/** Languages that are missing here, or lack a text, show the common Spanish ones. */
const textsByLanguage: Partial<Record<LanguageCode, Partial<typeof es>>> = {
  en,
  pt,
  'es-AR': esAR,
  'es-ES': esES,
};

/** The few texts of the very first screen, which browsers draw before the languages are loaded. */
export const getWelcomeTexts = (language: LanguageCode) => ({ ...es, ...textsByLanguage[language] });
