import dayjs from 'dayjs';
import 'dayjs/locale/es';
import 'dayjs/locale/pt';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import { createInstance } from 'i18next';
import { initReactI18next } from 'react-i18next';
import { formatNumber, setPercentLanguage } from '@/lib/core/numberFormats';
import { getDeviceLocales } from '@/platform/locale';
import { plainStorage } from '@/platform/plainStorage';
import { LANGUAGE_KEY } from '@/store/constants/languages';
import { DEFAULT_LANGUAGE, getAccountLanguage, type LanguageCode } from './accountLanguage';
import {
  builtInTable,
  isLanguageCode,
  mergeTranslations,
  type ServerTable,
  type TranslationTable,
} from './tables';

/** The server's texts as the store keeps them; languages may be missing. */
interface ServerTranslations {
  data?: Partial<Record<string, ServerTable | null>> | null;
}

const NAMESPACE = 'translation';

dayjs.extend(customParseFormat);

export const i18n = createInstance();

/** Formats numbers with decimals for the customer's country. Inserts all other values as they are. */
const formatInsertedValue = (value: unknown) => {
  const hasDecimals = typeof value === 'number' && !Number.isInteger(value);
  if (!hasDecimals) return value;
  // `formatNumber` returns an empty text until `userFormatSettings` is first called.
  return formatNumber(value, 'cryptoExtFormat') || value;
};

i18n
  .use(initReactI18next)
  .use({ type: 'formatter', format: formatInsertedValue })
  .init({
    initAsync: false,
    resources: {},
    fallbackLng: DEFAULT_LANGUAGE,
    // Keys contain dots and colons, and so do sentences that the back ends may send instead of a key.
    keySeparator: false,
    nsSeparator: false,
    interpolation: { escapeValue: false, alwaysFormat: true },
    react: { useSuspense: false },
  });

let getStoredTranslations: () => ServerTranslations | undefined = () => undefined;
let serverTranslations: ServerTranslations | undefined;
/** The language that the customer selected; null if none is stored. */
let selectedLanguage: Promise<string | null> | undefined;
let latestRefresh = Promise.resolve();
let refreshCount = 0;

/**
 * Sets the function that reads the server's texts from the store. This module doesn't import the store
 * itself, since every module that uses texts would then create it.
 */
export function connectTranslations(connections: {
  getStoredTranslations: () => ServerTranslations | undefined;
}) {
  getStoredTranslations = connections.getStoredTranslations;
}

/** Returns the language that the customer selected, or else the device's. Nearly all requests send it. */
export async function getLanguage(): Promise<LanguageCode> {
  // If storage can't be read, the device's language is used, so that texts and requests still work.
  selectedLanguage ??= plainStorage.getItem(LANGUAGE_KEY).catch(() => null);
  const language = await selectedLanguage;
  // Damaged storage may hold any text, and the back ends refuse requests with an unknown language.
  if (language && isLanguageCode(language)) return language;
  return getDeviceLanguage();
}

function getDeviceLanguage(): LanguageCode {
  const [locale] = getDeviceLocales();
  return getAccountLanguage(locale?.languageCode, locale?.countryCode);
}

async function showTexts(refreshNumber: number): Promise<void> {
  const language = await getLanguage();
  const builtInTexts = await builtInTable(language);
  // Stale: a newer refresh has started meanwhile, for another language or newer texts of the server.
  if (refreshNumber !== refreshCount) return latestRefresh;

  const serverTexts = serverTranslations?.data;
  // Built-in texts have the same keys in all languages, so the fallback needs only the server's texts.
  replaceTexts(DEFAULT_LANGUAGE, mergeTranslations(serverTexts?.[DEFAULT_LANGUAGE], {}));
  replaceTexts(language, mergeTranslations(serverTexts?.[language], builtInTexts));
  dayjs.locale(language.slice(0, 2));
  setPercentLanguage(language);
  await i18n.changeLanguage(language);
}

function replaceTexts(language: LanguageCode, texts: TranslationTable) {
  const deep = false;
  const overwrite = true;
  i18n.removeResourceBundle(language, NAMESPACE);
  i18n.addResourceBundle(language, NAMESPACE, texts, deep, overwrite, { skipCopy: true });
}

function refreshTexts(): Promise<void> {
  refreshCount += 1;
  latestRefresh = showTexts(refreshCount);
  return latestRefresh;
}

/** Shows the server's texts, or built-in ones where it has none. Resolves when the screens have them. */
export function build18n(translations?: ServerTranslations): Promise<void> {
  serverTranslations = translations;
  return refreshTexts();
}

/** Loads the texts at start-up. No screen should use them before this resolves. */
export function loadTranslations(): Promise<void> {
  return build18n(getStoredTranslations());
}

/**
 * Loads the built-in texts in the device's language, unless other texts are loaded already. The error page of
 * a failed start needs them, because the storage with the selected language may hang.
 */
export async function loadDeviceTexts(): Promise<void> {
  const language = getDeviceLanguage();
  const texts = await builtInTable(language);
  if (i18n.hasResourceBundle(i18n.language, NAMESPACE)) return;
  replaceTexts(language, texts);
  await i18n.changeLanguage(language);
}

/** Changes and stores the language. If its texts can't be loaded, this rejects and the old one stays. */
export async function changeLanguage(language: string, country?: string): Promise<void> {
  const languageCode = getAccountLanguage(language, country);
  const previousLanguage = selectedLanguage;
  const newLanguage = Promise.resolve(languageCode);
  selectedLanguage = newLanguage;
  try {
    await refreshTexts();
  } catch (error) {
    // A later call may have selected yet another language meanwhile, which then stays.
    if (selectedLanguage === newLanguage) selectedLanguage = previousLanguage;
    throw error;
  }
  // If the language can't be stored, it lasts until the next start.
  await plainStorage.setItem(LANGUAGE_KEY, languageCode).catch(() => undefined);
}
