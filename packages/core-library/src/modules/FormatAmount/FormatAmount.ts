import { Configs } from '../../configs.ts';
import { formatDecimal, truncateDecimals } from '../../decimal.ts';
import { FIAT_DECIMALS, getPrecision } from '../Currency/Currency.ts';
import {
  cryptoAmountExtFormat,
  cryptoAmountFormat,
  DEFAULT_STYLE,
  decimalTypes,
  FIAT_CURRENCIES,
  fiatAmountExtFormat,
  fiatAmountFormat,
  LOCALE_STYLES,
  plainAmount,
  requireCharacter,
  STABLE_CURRENCIES,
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

function moneyRule(ticker: string, extended: boolean) {
  if (extended) return fiatAmountExtFormat;
  // Stablecoins are written with two decimals, like the money to which they are pegged.
  const decimals = getPrecision(ticker, FIAT_DECIMALS);
  return (plain: string) => fiatAmountFormat(plain, decimalDot, decimals);
}

function cryptoRule(plain: string, extended: boolean) {
  const isWhole = !/\.\d*[1-9]/.test(plain);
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
  if (decimalSeparator) requireCharacter(decimalSeparator);
  const decimal = decimalSeparator || style.decimal;
  const group = decimal === decimalComma ? decimalDot : decimalComma;

  const plain = plainAmount(amount);
  const cut = MONEY_TICKERS.has(ticker) ? moneyRule(ticker, extended) : cryptoRule(plain, cryptoExtended);
  const text = withoutDecimals ? truncateDecimals(cut(plain), 0) : cut(plain);
  const shown = formatDecimal(text, decimal, group);

  if (numbersOnly || !ticker) return shown;
  return style.isTickerFirst ? `${ticker} ${shown}` : `${shown} ${ticker}`;
}

export default { FormatAmount };
