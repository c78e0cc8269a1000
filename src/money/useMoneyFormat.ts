import {
  currencyUtils,
  Decimal,
  type FormatAmountOptions,
  formatAmount,
  formatDecimal,
  toDecimal,
  toPlainDigits,
} from '@zelto/core-library';
import { useSelector } from 'react-redux';
import { getPrecision } from '@/lib/core/amountField';
import { withCurrencyCode, withPercentSign } from '@/lib/core/numberFormats';
import { useNumberFormat } from '@/lib/core/useNumberFormat';
import { balanceVisibleSelector } from '@/store/selectors';
import { doubleAsterisk, isNumericAmount, UNKNOWN } from './amounts';
import { type QuotedAmount, useSwapFormatPrices } from './quotes/useSwapFormatPrices';

const SMALL_PRICE_DIGITS = 4;
export const DIGITS_OF_COINS = 8;
/** The core library formats stablecoins with two decimals, like fiat money. */
const STABLECOINS: readonly string[] = currencyUtils.STABLE_CURRENCIES;

interface Amount extends FormatAmountOptions {
  /**
   * Whether the amount is shown even if the customer hides amounts, such as in a transaction that they have
   * opened or a payment that they are making.
   */
  always?: boolean;
  /** Whether the amount is a converted value, such as a total. Two decimals are then enough. */
  isConverted?: boolean;
}

/**
 * Returns functions that format money in the number format of the customer's country, and hide it if the
 * customer wants that.
 */
export function useMoneyFormat() {
  const style = useNumberFormat();
  const { locale, decimalSeparator, thousandSeparator } = style;
  const isVisible = useSelector(balanceVisibleSelector);
  const { format } = useSwapFormatPrices();

  const formatNumber = (value: number | string) =>
    formatDecimal(toPlainDigits(value), decimalSeparator, thousandSeparator);

  /**
   * Formats an amount with its currency code. The core library leaves out codes that don't have three to five
   * letters, so they are added here.
   */
  const formatWithCode = (options: FormatAmountOptions): string => {
    const text = formatAmount({ locale, ...options });
    const code = options.currency ?? '';
    return options.numbersOnly || text.includes(code) ? text : withCurrencyCode(text, code, style);
  };

  /** Formats an amount like `formatWithCode`, but replaces the number in the result with the given digits. */
  const formatDigits = (digits: Decimal, options: FormatAmountOptions): string =>
    formatWithCode(options).replace(
      formatWithCode({ ...options, numbersOnly: true }),
      formatNumber(digits.toString()),
    );

  /**
   * Formats the amount of a balance or a transaction, coins with all their decimals; a dash if it is unknown.
   */
  const amount = ({ always = false, isConverted = false, ...options }: Amount): string => {
    // The account that names the currency may not be loaded yet.
    const isCurrencyMissing = 'currency' in options && !options.currency;
    if (!isNumericAmount(options.amount) || isCurrencyMissing) return UNKNOWN;
    const digits = toDecimal(options.amount).toDecimalPlaces(DIGITS_OF_COINS, Decimal.ROUND_DOWN);
    const isStablecoin = STABLECOINS.includes(options.currency ?? '');
    const needsMoreDecimals = !isConverted && isStablecoin && digits.decimalPlaces() > 2;
    const text = needsMoreDecimals ? formatDigits(digits, options) : formatWithCode(options);
    return isVisible || always ? text : doubleAsterisk(text);
  };

  /**
   * Formats the price of one unit. A price below 1 gets more decimals than an amount. Otherwise most of the
   * price, and of its changes, would be hidden.
   */
  const price = (value: string | undefined, currency: string): string => {
    if (!isNumericAmount(value)) return UNKNOWN;
    const digits = toDecimal(value).toSignificantDigits(SMALL_PRICE_DIGITS, Decimal.ROUND_DOWN);
    const needsMoreDecimals = digits.lt(1) && digits.decimalPlaces() > getPrecision(currency, 2);
    const options = { amount: value, currency };
    return needsMoreDecimals ? formatDigits(digits, options) : formatWithCode(options);
  };

  /**
   * Formats a percentage, such as the change of a price. The separator follows the country, the blank before
   * "%" the language: "1,41 %" in Spanish, "1,41%" in English.
   */
  const percentage = (value: number | string): string => withPercentSign(formatNumber(value), style);

  /** Formats a percentage with its sign: "+1,41 %". */
  const change = (variation: number): string => `${variation > 0 ? '+' : ''}${percentage(variation)}`;

  /** Formats a percentage of what the customer has, hidden if they hide their amounts. */
  const ownPercentage = (value: string): string =>
    isVisible ? percentage(value) : withPercentSign(doubleAsterisk(value), style);

  /** Like `format`, but hides the amount if the customer hides their amounts. */
  const ownFormat = (quotedAmount: QuotedAmount): string => {
    const text = format(quotedAmount);
    return isVisible ? text : doubleAsterisk(text);
  };

  /** Formats the percentage of a fee, without trailing zeros from the back end: "4,5 %". */
  const feeRate = (value: number | string | undefined): string =>
    isNumericAmount(value) ? percentage(toDecimal(value).toFixed()) : UNKNOWN;

  return { amount, format, ownFormat, price, percentage, change, ownPercentage, feeRate };
}

export type Money = ReturnType<typeof useMoneyFormat>;
