import dayjs from 'dayjs';
import 'dayjs/locale/es';
import 'dayjs/locale/pt';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import { createInstance } from 'i18next';
import { initReactI18next } from 'react-i18next';
import { formatNumber, setPercentLanguage } from '@/lib/core/numberFormats';
import { deviceLocales } from '@/platform/locale';
import { plainStorage } from '@/platform/plainStorage';
import { LANGUAGE_KEY } from '@/store/constants/languages';
import { DEFAULT_LANGUAGE, getAccountLanguage } from './accountLanguage';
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

/** Formats numbers with decimals for the customer's country, once the country is known. */
const writeValue = (value: unknown) => {
  const hasDecimals = typeof value === 'number' && !Number.isInteger(value);
  return (hasDecimals && formatNumber(value, 'cryptoExtFormat')) || value;
};

i18n
  .use(initReactI18next)
  .use({ type: 'formatter', format: writeValue })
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

let readTranslates: () => ServerTranslations | undefined = () => undefined;
let serverTranslations: ServerTranslations | undefined;
let storedLanguage: Promise<string | null> | undefined;
let lastRefresh = Promise.resolve();
let refreshes = 0;

/**
 * Sets the function that reads the server's texts from the store. This module doesn't import the store
 * itself, since every module that uses texts would then create it.
 */
export function connectTranslations(connections: { readTranslates: () => ServerTranslations | undefined }) {
  readTranslates = connections.readTranslates;
}

/** Returns the language that the customer chose, or else the device's. Every request sends it. */
export async function getLanguage(): Promise<string> {
  // If storage can't be read, the device's language is used, so that texts and requests still work.
  storedLanguage ??= plainStorage.getItem(LANGUAGE_KEY).catch(() => null);
  const chosen = await storedLanguage;
  // Damaged storage may hold any text, and the back ends refuse requests with an unknown language.
  if (chosen && isLanguageCode(chosen)) return chosen;
  const [locale] = deviceLocales();
  return getAccountLanguage(locale?.languageCode, locale?.countryCode);
}

async function showTexts(refresh: number): Promise<void> {
  const language = await getLanguage();
  const table = isLanguageCode(language) ? language : DEFAULT_LANGUAGE;
  const builtIn = await builtInTable(table);
  // A newer refresh has started meanwhile, for another language or newer texts of the server.
  if (refresh !== refreshes) return lastRefresh;

  const server = serverTranslations?.data;
  // Built-in texts have the same keys in all languages, so the fallback needs only the server's texts.
  setTable(DEFAULT_LANGUAGE, mergeTranslations(server?.[DEFAULT_LANGUAGE], {}));
  setTable(table, mergeTranslations(server?.[table], builtIn));
  dayjs.locale(table.slice(0, 2));
  setPercentLanguage(table);
  await i18n.changeLanguage(language);
}

function setTable(language: string, table: TranslationTable) {
  i18n.removeResourceBundle(language, NAMESPACE);
  i18n.addResourceBundle(language, NAMESPACE, table, false, true, { skipCopy: true });
}

function refreshTexts(): Promise<void> {
  refreshes += 1;
  lastRefresh = showTexts(refreshes);
  return lastRefresh;
}

/** Shows the server's texts, or built-in ones where it has none. Resolves when the screens have them. */
export function build18n(translates?: ServerTranslations): Promise<void> {
  serverTranslations = translates;
  return refreshTexts();
}

/** Loads the texts at start-up. Nothing should be rendered before this resolves. */
export function loadTranslations(): Promise<void> {
  return build18n(readTranslates());
}

/** Changes and stores the language. If its texts can't be loaded, this rejects and the old one stays. */
export async function changeLanguage(language: string, country?: string): Promise<void> {
  const code = getAccountLanguage(language, country);
  const before = storedLanguage;
  const chosen = Promise.resolve(code);
  storedLanguage = chosen;
  try {
    await refreshTexts();
  } catch (failure) {
    if (storedLanguage === chosen) storedLanguage = before;
    throw failure;
  }
  await plainStorage.setItem(LANGUAGE_KEY, code).catch(() => undefined);
}
