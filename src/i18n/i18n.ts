import dayjs from 'dayjs';
import 'dayjs/locale/es';
import 'dayjs/locale/pt';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import { createInstance } from 'i18next';
import { initReactI18next } from 'react-i18next';
import { formatNumber, writeSharesIn } from '@/lib/core/numberFormats';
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

/** Numbers with decimals are written in a text as everywhere else, once the customer's country is known. */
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
    // Keys hold dots and colons of their own, and sentences that the back ends write in place of one hold amounts.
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

/** Hands in the store's slice of server texts: imported from here, the store would start with every text. */
export function connectTranslations(connections: { readTranslates: () => ServerTranslations | undefined }) {
  readTranslates = connections.readTranslates;
}

/** The language that the customer chose, else the device's. Every request names it. */
export async function getLanguage(): Promise<string> {
  // Unreadable storage costs the chosen language, never the texts or a request.
  storedLanguage ??= plainStorage.getItem(LANGUAGE_KEY).catch(() => null);
  const chosen = await storedLanguage;
  // Damaged storage may hold anything, and the back ends refuse a request in no language.
  if (chosen && isLanguageCode(chosen)) return chosen;
  const [locale] = deviceLocales();
  return getAccountLanguage(locale?.languageCode, locale?.countryCode);
}

async function showTexts(refresh: number): Promise<void> {
  const language = await getLanguage();
  const table = isLanguageCode(language) ? language : DEFAULT_LANGUAGE;
  const builtIn = await builtInTable(table);
  // A later choice or a newer answer of the server is on its way: this one is old.
  if (refresh !== refreshes) return lastRefresh;

  const server = serverTranslations?.data;
  // The built-in tables hold the same keys, so only a text of the server's can be missing in one language.
  setTable(DEFAULT_LANGUAGE, mergeTranslations(server?.[DEFAULT_LANGUAGE], {}));
  setTable(table, mergeTranslations(server?.[table], builtIn));
  dayjs.locale(table.slice(0, 2));
  writeSharesIn(table);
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

/** Shows the built-in texts under those of the server. Done when the screens have them. */
export function build18n(translates?: ServerTranslations): Promise<void> {
  serverTranslations = translates;
  return refreshTexts();
}

/** The texts that a start needs; nothing should be drawn before they are there. */
export function loadTranslations(): Promise<void> {
  return build18n(readTranslates());
}

/** It rejects where the texts can't be had: the language stays as it was then. */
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
