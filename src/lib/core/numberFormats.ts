import {
  amount,
  Configs,
  currencyUtils,
  cutDecimals,
  Decimal,
  date as dates,
  plainText,
  writeDecimal,
} from '@zelto/core-library';
import { COUNTRIES_PRICE, countryCodes, decimals, fiatLists, fiatRecords, tickers } from './basics';

export const {
  amountFormat,
  cryptoAmountFormat,
  cryptoAmountExtFormat,
  fiatAmountFormat,
  fiatAmountExtFormat,
  percentageAmountFormat,
  fiatToCrypto,
  cryptoToFiat,
} = amount;

type Amount = number | string | null | undefined;

/** How the customers of a country write numbers, whatever language their texts are in. */
export interface CountrySettings {
  thousandSeparator: string;
  decimalSeparator: string;
  /** Symbol of the country's money. */
  currencyMoney: string;
  /** Locale tag for dates. */
  dateTimeFormat: string;
  /** Locale tag for the amounts of the core library. */
  locale: string;
  /** "BTC 0,5" and not "0,5 BTC". */
  isCodeFirst: boolean;
}

/** Spanish has a blank between a number and its sign: "1,65 %". */
let percentSign = '%';

type Tags = Pick<CountrySettings, 'currencyMoney' | 'dateTimeFormat' | 'locale'>;

const argentina: Tags = { currencyMoney: '$', dateTimeFormat: 'es-AR', locale: 'es-AR' };
const tagsByCountry: Readonly<Record<string, Tags>> = {
  [countryCodes.BRAZIL]: { currencyMoney: 'R$', dateTimeFormat: 'pt-BR', locale: 'pt-BR' },
  [countryCodes.MEXICO]: { ...argentina, dateTimeFormat: 'es-MX', locale: 'es-MX' },
  [countryCodes.SPAIN]: { ...argentina, currencyMoney: '€', locale: 'es-ES' },
  [countryCodes.COLOMBIA]: { ...argentina, locale: 'es-CO' },
  [countryCodes.URUGUAY]: { ...argentina, locale: 'es-UY' },
  [countryCodes.CHILE]: { ...argentina, locale: 'es-CL' },
};

/** A country that isn't served writes as Argentina does. */
export function getSettingByCountry(country: string | null | undefined): CountrySettings {
  const { decimal, thousands } =
    COUNTRIES_PRICE.find(({ countries }) => (countries as readonly unknown[]).includes(country)) ??
    COUNTRIES_PRICE[0];
  const tags = tagsByCountry[country ?? ''] ?? argentina;
  const isCodeFirst = currencyUtils.LOCALE_STYLES[tags.locale]?.isTickerFirst ?? false;
  return { ...tags, thousandSeparator: thousands, decimalSeparator: decimal, isCodeFirst };
}

let style = getSettingByCountry(undefined);
const followers = new Set<() => void>();

/** The one style of all numbers that the customer sees. What is drawn asks `useNumberStyle`. */
export const numberStyle = (): CountrySettings => style;

/** A written number with its currency's code, on the side where the country puts that. */
export function withCode(written: string, code = '', { isCodeFirst } = style): string {
  return (isCodeFirst ? `${code} ${written}` : `${written} ${code}`).trim();
}

/** A written number as a share of a hundred, as the language of the texts around it writes that. */
export const inPercent = (written: string): string => written + percentSign;

/** From now on shares are written as in this language. */
export function writeSharesIn(language: string): void {
  const sign = language.startsWith('es') ? ' %' : '%';
  if (sign === percentSign) return;
  percentSign = sign;
  style = { ...style };
  for (const follower of followers) follower();
}

export function followNumberStyle(follower: () => void): () => void {
  followers.add(follower);
  return () => followers.delete(follower);
}

interface NumberFormatOptions {
  decimals: number;
  decimalSeparator: string;
  /** Empty for no grouping. */
  thousandSeparator: string;
  /** Written before the number as it is, blank included. */
  ticker: string;
  /** Keeps all decimals; otherwise zeros at the end are dropped. */
  addZerosMissing: boolean;
  /** Rounds one decimal later than it cuts, so that 0.9996 is 1.00 but 0.996 is 0.99. Otherwise only cuts. */
  round: boolean;
}

const defaultFormat: NumberFormatOptions = {
  decimals: decimals.FIAT_DECIMALS,
  decimalSeparator: '.',
  thousandSeparator: ',',
  ticker: '',
  addZerosMissing: true,
  round: true,
};

export type NumberFormatName =
  | 'fiatFormat'
  | 'fiatFormatWithoutTicker'
  | 'fiatWithoutFormat'
  | 'countryFormat'
  | 'cryptoFormat'
  | 'cryptoFullFormat'
  | 'cryptoExtMediumFormat'
  | 'cryptoExtWithoutFormat'
  | 'cryptoExtFormat'
  | 'fiatFullExtFormat';

const formats = new Map<string, NumberFormatOptions>();

export function defineNumberFormat(name: string, options: Partial<NumberFormatOptions>): void {
  formats.set(name, { ...defaultFormat, ...options });
}

/** From now on all numbers are written as in this country: the ten formats, the core library's, typed amounts. */
export function userFormatSettings(country: string | null | undefined): CountrySettings {
  const settings = getSettingByCountry(country);
  const { thousandSeparator, decimalSeparator } = settings;
  const separators = { thousandSeparator, decimalSeparator };
  const noSeparators = { thousandSeparator: '', decimalSeparator: '.' };
  const ticker = `${settings.currencyMoney} `;
  const upTo = (places: number) => ({ decimals: places, addZerosMissing: false });
  const cutTo = (places: number) => ({ ...upTo(places), round: false });

  const named: Record<NumberFormatName, Partial<NumberFormatOptions>> = {
    fiatFormat: { ...separators, ticker },
    fiatFormatWithoutTicker: separators,
    fiatWithoutFormat: noSeparators,
    countryFormat: separators,
    cryptoFormat: { ...separators, ...cutTo(decimals.CRYPTO_DECIMALS) },
    cryptoFullFormat: { ...separators, ...cutTo(decimals.CRYPTO_DECIMALS_FULL_FORMAT) },
    cryptoExtMediumFormat: { ...separators, ...cutTo(decimals.CRYPTO_DECIMALS_EXT_MEDIUM) },
    cryptoExtWithoutFormat: { ...noSeparators, ...cutTo(decimals.CRYPTO_DECIMALS_EXT) },
    cryptoExtFormat: { ...separators, ...upTo(decimals.CRYPTO_DECIMALS_EXT) },
    fiatFullExtFormat: { ...separators, ...upTo(decimals.FIAT_DECIMAL_FULL_EXT), ticker },
  };
  for (const [name, options] of Object.entries(named)) defineNumberFormat(name, options);
  Configs.setConfigs({ locale: settings.locale });
  style = settings;
  for (const follower of followers) follower();
  return settings;
}

/** Significant digits that a float holds exactly as they are written. */
export const FLOAT_DIGITS = 15;

/** Ties fall as the float lies: 0.0095 is a little less than that and stays below the cent. */
function roundLate(plain: string, places: number): string {
  const [, { length } = ''] = plain.split('.');
  // With nothing to round a float would bring digits of its own: 12345678.12 has none behind them.
  if (length <= places + 1) return cutDecimals(plain, places);
  const isFloat = plain.replace(/\D/g, '').length <= FLOAT_DIGITS;
  const rounded = isFloat
    ? Number(plain).toFixed(places + 1)
    : new Decimal(plain).toFixed(places + 1, Decimal.ROUND_HALF_UP);
  return cutDecimals(rounded, places);
}

/** The number in a registered format. No text for what is no number, or before the format is registered. */
export function formatNumber(value: Amount, name: NumberFormatName | (string & {})): string {
  const format = formats.get(name);
  const plain = plainText(value);
  if (!format || plain === 'NaN') return '';
  const digits = format.round ? roundLate(plain, format.decimals) : cutDecimals(plain, format.decimals);
  const shown = format.addZerosMissing ? digits : amount.removeRudandantZeros(digits);
  return format.ticker + writeDecimal(shown, format.decimalSeparator, format.thousandSeparator);
}

// The record of the real goes by the country's code, the rest of the application also calls it BRL.
const moneyTickers: readonly string[] = [...currencyUtils.FIAT_CURRENCIES, fiatRecords.BR.ticker];

export const isMoney = (ticker: string): boolean => moneyTickers.includes(ticker);

/** An amount with its code: the money of a country has its cents, coins have as many decimals as they need. */
export const writeAmount = (value: Amount, code = ''): string =>
  withCode(formatNumber(value, isMoney(code) ? 'fiatFormatWithoutTicker' : 'cryptoExtFormat'), code);

/** "2,5 %": a share without zeros at its end. */
export const writeShare = (percent: Amount): string => inPercent(formatNumber(percent, 'cryptoExtFormat'));

const dollarTokens: readonly string[] = [tickers.USDC, tickers.USDT, tickers.ZQD];

export function formatSmallCryptoValues(value: Amount, ticker: string): string {
  if (ticker === tickers.ZLT) return formatNumber(value, 'fiatWithoutFormat');
  return formatNumber(value, dollarTokens.includes(ticker) ? 'cryptoExtMediumFormat' : 'cryptoExtFormat');
}

export function formatValue(value: Amount, ticker: string): string {
  return formatNumber(value, ticker === tickers.USDC ? 'fiatWithoutFormat' : 'cryptoExtFormat');
}

export function getFiatSymbolForCountry(ticker: string): string | undefined {
  return fiatLists.fiatCurrencies.find((currency) => currency.ticker === ticker)?.symbol;
}

const dateWriter = (fields: Intl.DateTimeFormatOptions) => (date: string, locale: string) =>
  dates.formatDate(date, locale, fields);

export const intlDateFormat = dateWriter({ year: 'numeric', month: '2-digit', day: '2-digit' });
export const intlDateFormatWeekday = dateWriter({ weekday: 'short', day: '2-digit' });
export const intlDateFormatMonthDay = dateWriter({ month: 'short', day: 'numeric' });
export const intlDateFormatMonth = dateWriter({ month: 'short' });
