import { Configs } from '../../configs.ts';
import { formatDecimal, truncateDecimals } from '../../decimal.ts';
import { FIAT_DECIMALS, getPrecision } from '../Currency/Currency.ts';
import {
  assertSingleCharacter,
  cryptoAmountExtFormat,
  cryptoAmountFormat,
  DEFAULT_STYLE,
  decimalTypes,
  FIAT_CURRENCIES,
  fiatAmountExtFormat,
  fiatAmountFormat,
  LOCALE_STYLES,
  STABLE_CURRENCIES,
  toPlainAmount,
  validateCurrency,
  validateLocale,
} from './currencyUtils.ts';

export interface FormatAmountOptions {
  /** A number, or a string of digits with an optional decimal point. Anything else is shown as 0. */
  amount?: number | string | null;
  currency?: string | null;
  /** Used only if the library's configuration has no locale. */
  locale?: string | null;
  /** For money and stablecoins: 4 decimals instead of 2. */
  extended?: boolean;
  /** For other crypto-currencies: 8 decimals instead of 4. */
  cryptoExtended?: boolean;
  decimalSeparator?: string;
  /** Leaves the ticker out. */
  numbersOnly?: boolean;
  withoutDecimals?: boolean;
}

const MONEY_TICKERS: ReadonlySet<string> = new Set([...FIAT_CURRENCIES, ...STABLE_CURRENCIES]);
const { decimalComma, decimalDot } = decimalTypes;

function getMoneyFormat(ticker: string, extended: boolean) {
  if (extended) return fiatAmountExtFormat;
  // Stablecoins are written with two decimals, like the money to which they are pegged.
  const decimals = getPrecision(ticker, FIAT_DECIMALS);
  return (digits: string) => fiatAmountFormat(digits, decimalDot, decimals);
}

function getCryptoFormat(digits: string, extended: boolean) {
  const isWhole = !/\.\d*[1-9]/.test(digits);
  if (isWhole) return fiatAmountFormat;
  return extended ? cryptoAmountExtFormat : cryptoAmountFormat;
}

/** Formats an amount for display in the user's locale. Always returns a text, even for an invalid amount. */
export function FormatAmount({
  amount,
  currency,
  locale,
  extended = false,
  cryptoExtended = true,
  decimalSeparator,
  numbersOnly = false,
  withoutDecimals = false,
}: FormatAmountOptions): string {
  const style = LOCALE_STYLES[validateLocale(Configs.getConfigs()?.locale || locale)] ?? DEFAULT_STYLE;
  const ticker = validateCurrency(currency);
  if (decimalSeparator) assertSingleCharacter(decimalSeparator);
  const separator = decimalSeparator || style.decimal;
  const thousandSeparator = separator === decimalComma ? decimalDot : decimalComma;

  const digits = toPlainAmount(amount);
  const limitDecimals = MONEY_TICKERS.has(ticker)
    ? getMoneyFormat(ticker, extended)
    : getCryptoFormat(digits, cryptoExtended);
  const shownDigits = withoutDecimals ? truncateDecimals(limitDecimals(digits), 0) : limitDecimals(digits);
  const formatted = formatDecimal(shownDigits, separator, thousandSeparator);

  if (numbersOnly || !ticker) return formatted;
  return style.isTickerFirst ? `${ticker} ${formatted}` : `${formatted} ${ticker}`;
}

export default { FormatAmount };
