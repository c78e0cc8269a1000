import {
  amount,
  Configs,
  Currency,
  currencyUtils,
  Decimal,
  formatDecimal,
  toPlainDigits,
  truncateDecimals,
} from '@zelto/core-library';
import { chileWithoutAccounts, defaultCountry, findCountry, type NumberStyle } from './countries';
import { decimals, tickers } from './currencies';

export const { isFiatTicker } = Currency;

export type Amount = number | string | null | undefined;

/** How numbers are written in a country. Only the percent sign depends on the language of the interface. */
export interface CountrySettings extends NumberStyle {
  /** Decimals of the customer's own money. */
  moneyDecimals: number;
  /** Whether the currency's code stands before the amount: "BTC 0,5" instead of "0,5 BTC". */
  isCodeFirst: boolean;
  /** Depends on the language of the interface: in Spanish a space stands before the sign, as in "1,65 %". */
  percentSign: string;
}

let percentSign = '%';

const chileanNumbers: NumberStyle = { ...defaultCountry.numbers, locale: 'es-CL' };

/**
 * Returns how a country writes numbers, and amounts in the customer's own money (`currency`). Countries that
 * the exchange doesn't serve get Argentina's style, except Chile.
 */
export function getSettingByCountry(country: string | null | undefined, currency = ''): CountrySettings {
  const numbers =
    country === chileWithoutAccounts ? chileanNumbers : (findCountry(country) ?? defaultCountry).numbers;
  const isCodeFirst = currencyUtils.LOCALE_STYLES[numbers.locale]?.isTickerFirst ?? false;
  const moneyDecimals = Currency.getPrecision(currency, decimals.FIAT_DECIMALS);
  return { ...numbers, isCodeFirst, moneyDecimals, percentSign };
}

let style = getSettingByCountry(undefined);
const listeners = new Set<() => void>();

/** Returns the current style of all numbers. Components use `useNumberFormat`, which follows its changes. */
export const getNumberStyle = (): CountrySettings => style;

/** Adds the currency's code to a formatted number, before or after it, depending on the country. */
export function withCurrencyCode(formatted: string, code = '', { isCodeFirst } = style): string {
  return (isCodeFirst ? `${code} ${formatted}` : `${formatted} ${code}`).trim();
}

/** Adds the percent sign to a formatted number. */
export const withPercentSign = (formatted: string, { percentSign: sign } = style): string => formatted + sign;

/** Sets the language of the interface, which decides how percentages are written. */
export function setPercentLanguage(language: string): void {
  const sign = language.startsWith('es') ? ' %' : '%';
  if (sign === percentSign) return;
  percentSign = sign;
  // `useNumberFormat` renders a component again only if the style is a new object.
  style = { ...style, percentSign };
  for (const listener of listeners) listener();
}

export function subscribeToNumberStyle(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

interface NumberFormatOptions {
  decimals: number;
  decimalSeparator: string;
  /** Empty if thousands aren't separated. */
  thousandSeparator: string;
  /** Written before the number, including the space between them, as in "$ ". */
  ticker: string;
  /** Whether the number always has all its decimals. If false, zeros at the end are dropped. */
  addZerosMissing: boolean;
  /**
   * Rounds to one decimal more than `decimals`, then truncates: 0.9996 becomes 1.00, but 0.996 becomes 0.99.
   * If false, the number is only truncated.
   */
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

/**
 * Sets the country whose style all numbers follow: those in the named formats, in the core library and in
 * amount fields. `currency` is the customer's own money.
 */
export function userFormatSettings(country: string | null | undefined, currency?: string): CountrySettings {
  const settings = getSettingByCountry(country, currency);
  const { thousandSeparator, decimalSeparator } = settings;
  const separators = { thousandSeparator, decimalSeparator };
  const noSeparators = { thousandSeparator: '', decimalSeparator: '.' };
  const ticker = `${settings.currencyMoney} `;
  const roundedTo = (maxDecimals: number) => ({ decimals: maxDecimals, addZerosMissing: false });
  const truncatedTo = (maxDecimals: number) => ({ ...roundedTo(maxDecimals), round: false });

  const formatsByName: Record<NumberFormatName, Partial<NumberFormatOptions>> = {
    fiatFormat: { ...separators, ticker, decimals: settings.moneyDecimals },
    fiatFormatWithoutTicker: separators,
    fiatWithoutFormat: noSeparators,
    countryFormat: separators,
    cryptoFormat: { ...separators, ...truncatedTo(decimals.CRYPTO_DECIMALS) },
    cryptoFullFormat: { ...separators, ...truncatedTo(decimals.CRYPTO_DECIMALS_FULL_FORMAT) },
    cryptoExtMediumFormat: { ...separators, ...truncatedTo(decimals.CRYPTO_DECIMALS_EXT_MEDIUM) },
    cryptoExtWithoutFormat: { ...noSeparators, ...truncatedTo(decimals.CRYPTO_DECIMALS_EXT) },
    cryptoExtFormat: { ...separators, ...roundedTo(decimals.CRYPTO_DECIMALS_EXT) },
    fiatFullExtFormat: { ...separators, ...roundedTo(decimals.FIAT_DECIMAL_FULL_EXT), ticker },
  };
  for (const [name, options] of Object.entries(formatsByName)) defineNumberFormat(name, options);
  Configs.setConfigs({ locale: settings.locale });
  style = settings;
  for (const listener of listeners) listener();
  return settings;
}

/** Number of significant digits that a float keeps exactly. */
export const FLOAT_DIGITS = 15;

/**
 * Rounds to one decimal more than `shownDecimals`, then truncates to `shownDecimals`. Ties are rounded as
 * floats: 0.0095 is stored as a little less, so it becomes 0.009 and then 0.00.
 */
function roundThenTruncate(digits: string, shownDecimals: number): string {
  const roundedDecimals = shownDecimals + 1;
  const [, fraction = ''] = digits.split('.');
  // There is nothing to round, and a float could add decimals: 12345678.12 would be 12345678.119999999.
  if (fraction.length <= roundedDecimals) return truncateDecimals(digits, shownDecimals);

  const isExactFloat = digits.replace(/\D/g, '').length <= FLOAT_DIGITS;
  const rounded = isExactFloat
    ? Number(digits).toFixed(roundedDecimals)
    : new Decimal(digits).toFixed(roundedDecimals, Decimal.ROUND_HALF_UP);
  return truncateDecimals(rounded, shownDecimals);
}

/**
 * Formats a number in a registered format, but with `ownDecimals` if they are given. Returns an empty text if
 * the value isn't a number or the format isn't registered yet.
 */
export function formatNumber(
  value: Amount,
  name: NumberFormatName | (string & {}),
  ownDecimals?: number,
): string {
  const format = formats.get(name);
  const digits = toPlainDigits(value);
  if (!format || digits === 'NaN') return '';

  const shownDecimals = ownDecimals ?? format.decimals;
  const limited = format.round
    ? roundThenTruncate(digits, shownDecimals)
    : truncateDecimals(digits, shownDecimals);
  const shownDigits = format.addZerosMissing ? limited : amount.removeRudandantZeros(limited);
  return format.ticker + formatDecimal(shownDigits, format.decimalSeparator, format.thousandSeparator);
}

/** Converts coins to the customer's own money. */
export const cryptoToFiat = (coins: Amount, rate: Amount): string | 0 =>
  amount.cryptoToFiat(coins, rate, style.moneyDecimals);

/**
 * Formats an amount of money without its currency code. Money that the core library doesn't list, such as the
 * card's credit, has two decimals, and so have coins that are written like money.
 */
export const formatMoney = (value: Amount, ticker = ''): string =>
  formatNumber(value, 'fiatFormatWithoutTicker', Currency.getPrecision(ticker, decimals.FIAT_DECIMALS));

/** Formats an amount with its currency code. Fiat money always has all decimals, coins have up to eight. */
export const formatAmountWithCode = (value: Amount, code = ''): string =>
  withCurrencyCode(
    isFiatTicker(code) ? formatMoney(value, code) : formatNumber(value, 'cryptoExtFormat'),
    code,
  );

/** Formats a percentage without zeros at its end, such as "2,5 %". */
export const formatPercent = (percent: Amount): string =>
  withPercentSign(formatNumber(percent, 'cryptoExtFormat'));

const dollarTokens: readonly string[] = [tickers.USDC, tickers.USDT, tickers.ZQD];

export function formatSmallCryptoValues(value: Amount, ticker: string): string {
  if (ticker === tickers.ZLT) return formatNumber(value, 'fiatWithoutFormat');
  return formatNumber(value, dollarTokens.includes(ticker) ? 'cryptoExtMediumFormat' : 'cryptoExtFormat');
}
