import {
  currencyUtils,
  Decimal,
  type FormatAmountOptions,
  formatAmount,
  plainText,
  toDecimal,
  writeDecimal,
} from '@zelto/core-library';
import { useSelector } from 'react-redux';
import { inPercent, withCode } from '@/lib/core/numberFormats';
import { useNumberStyle } from '@/lib/core/useNumberStyle';
import { balanceVisibleSelector } from '@/store/selectors';
import { doubleAsterisk, isAmountKnown, UNKNOWN } from './amounts';
import { type QuotedAmount, useSwapFormatPrices } from './quotes/useSwapFormatPrices';

const DIGITS_OF_SMALL_PRICES = 4;
export const DIGITS_OF_COINS = 8;
/** Stablecoins, which the core library writes with two decimals, like fiat money. */
const WITH_CENTS: readonly string[] = currencyUtils.STABLE_CURRENCIES;

interface Amount extends FormatAmountOptions {
  /** Shows the amount even if the customer hides amounts: for what they have opened, or are about to do. */
  always?: boolean;
  /** The amount is the worth of something, so two decimals are enough. */
  isWorth?: boolean;
}

/**
 * Returns functions that format money in the number format of the customer's country, and hide it if the
 * customer wants that.
 */
export function useMoney() {
  const style = useNumberStyle();
  const { locale, decimalSeparator, thousandSeparator } = style;
  const isVisible = useSelector(balanceVisibleSelector);
  const { format } = useSwapFormatPrices();

  const write = (value: number | string) =>
    writeDecimal(plainText(value), decimalSeparator, thousandSeparator);

  /**
   * Formats an amount with its currency code. The core library leaves out codes that don't have three to five
   * letters, so they are added here.
   */
  const writeAmount = (options: FormatAmountOptions): string => {
    const text = formatAmount({ locale, ...options });
    const code = options.currency ?? '';
    return options.numbersOnly || text.includes(code) ? text : withCode(text, code, style);
  };

  /** Like `writeAmount`, which gives the sign and the code, but with the given digits. */
  const writeWith = (digits: Decimal, options: FormatAmountOptions): string =>
    writeAmount(options).replace(writeAmount({ ...options, numbersOnly: true }), write(digits.toString()));

  /** Formats what the customer has or had, coins with all their decimals; a dash if it is unknown. */
  const amount = ({ always = false, isWorth = false, ...options }: Amount): string => {
    // The account that names the currency may not be loaded yet.
    const isOfUnknown = 'currency' in options && !options.currency;
    if (!isAmountKnown(options.amount) || isOfUnknown) return UNKNOWN;
    const digits = toDecimal(options.amount).toDecimalPlaces(DIGITS_OF_COINS, Decimal.ROUND_DOWN);
    const isCut = !isWorth && WITH_CENTS.includes(options.currency ?? '') && digits.decimalPlaces() > 2;
    const text = isCut ? writeWith(digits, options) : writeAmount(options);
    return isVisible || always ? text : doubleAsterisk(text);
  };

  /**
   * Formats the price of one unit. A price below 1 gets more than two decimals, because two would hide most
   * of it, and most of its changes.
   */
  const price = (value: string | undefined, currency: string): string => {
    if (!isAmountKnown(value)) return UNKNOWN;
    const digits = toDecimal(value).toSignificantDigits(DIGITS_OF_SMALL_PRICES, Decimal.ROUND_DOWN);
    const isSmall = digits.lt(1) && digits.decimalPlaces() > 2;
    const options = { amount: value, currency };
    return isSmall ? writeWith(digits, options) : writeAmount(options);
  };

  /**
   * Formats a percentage, such as the change of a price. The separator follows the country, the blank before
   * "%" the language: "1,41 %" in Spanish, "1,41%" in English.
   */
  const percentage = (value: number | string): string => inPercent(write(value));

  /** Formats a percentage with its sign: "+1,41 %". */
  const change = (variation: number): string => `${variation > 0 ? '+' : ''}${percentage(variation)}`;

  /** Formats a percentage of what the customer has, hidden if they hide their amounts. */
  const ownPercentage = (value: string): string =>
    isVisible ? percentage(value) : inPercent(doubleAsterisk(value));

  /**
   * Formats what the customer has or had, hidden if they hide their amounts. It keeps all decimals, because
   * the yield of a day is small.
   */
  const ownFormat = (own: QuotedAmount): string => {
    const text = format(own);
    return isVisible ? text : doubleAsterisk(text);
  };

  /** Formats the percentage of a fee, without trailing zeros from the back end: "4,5 %". */
  const feeRate = (value: number | string | undefined): string =>
    isAmountKnown(value) ? percentage(toDecimal(value).toFixed()) : UNKNOWN;

  return { amount, format, ownFormat, price, percentage, change, ownPercentage, feeRate };
}

export type Money = ReturnType<typeof useMoney>;
