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
/** Stable coins, which the library writes with two decimals, as money. */
const WITH_CENTS: readonly string[] = currencyUtils.STABLE_CURRENCIES;

interface Amount extends FormatAmountOptions {
  /** Readable although the customer hides their amounts: what they have opened, or are about to do. */
  always?: boolean;
  /** The amount is the worth of something, so two decimals are enough. */
  isWorth?: boolean;
}

/** Everything about money as this customer reads it: in the country's way, and hidden when they want it hidden. */
export function useMoney() {
  const style = useNumberStyle();
  const { locale, decimalSeparator, thousandSeparator } = style;
  const isVisible = useSelector(balanceVisibleSelector);
  const { format } = useSwapFormatPrices();

  const write = (value: number | string) =>
    writeDecimal(plainText(value), decimalSeparator, thousandSeparator);

  /** The library knows codes of three to five letters, and leaves the others out. */
  const writeAmount = (options: FormatAmountOptions): string => {
    const text = formatAmount({ locale, ...options });
    const code = options.currency ?? '';
    return options.numbersOnly || text.includes(code) ? text : withCode(text, code, style);
  };

  /** Takes the sign and the code from the library, and the digits from `write`. */
  const writeWith = (digits: Decimal, options: FormatAmountOptions): string =>
    writeAmount(options).replace(writeAmount({ ...options, numbersOnly: true }), write(digits.toString()));

  /** What the customer has or had, coins with all their decimals. A dash stands for what isn't known. */
  const amount = ({ always = false, isWorth = false, ...options }: Amount): string => {
    // The account that names its money may be unread.
    const isOfUnknown = 'currency' in options && !options.currency;
    if (!isAmountKnown(options.amount) || isOfUnknown) return UNKNOWN;
    const digits = toDecimal(options.amount).toDecimalPlaces(DIGITS_OF_COINS, Decimal.ROUND_DOWN);
    const isCut = !isWorth && WITH_CENTS.includes(options.currency ?? '') && digits.decimalPlaces() > 2;
    const text = isCut ? writeWith(digits, options) : writeAmount(options);
    return isVisible || always ? text : doubleAsterisk(text);
  };

  /** What a unit costs. Below one, the cents of an amount would hide most of the price, and how it moves. */
  const price = (value: string | undefined, currency: string): string => {
    if (!isAmountKnown(value)) return UNKNOWN;
    const digits = toDecimal(value).toSignificantDigits(DIGITS_OF_SMALL_PRICES, Decimal.ROUND_DOWN);
    const isSmall = digits.lt(1) && digits.decimalPlaces() > 2;
    const options = { amount: value, currency };
    return isSmall ? writeWith(digits, options) : writeAmount(options);
  };

  /** "1,41 %" in Spanish, "1.41%" in English: how a price has moved. */
  const percentage = (value: number | string): string => inPercent(write(value));

  /** "+1,41 %": the same with its sign. */
  const change = (variation: number): string => `${variation > 0 ? '+' : ''}${percentage(variation)}`;

  /** A share or change of what the customer has. */
  const ownPercentage = (value: string): string =>
    isVisible ? percentage(value) : inPercent(doubleAsterisk(value));

  /** What the customer has or had with all its decimals: the yield of a day is small. */
  const ownFormat = (own: QuotedAmount): string => {
    const text = format(own);
    return isVisible ? text : doubleAsterisk(text);
  };

  /** "4,5 %": what a fee takes, whatever zeros the back end writes behind it. */
  const feeRate = (value: number | string | undefined): string =>
    isAmountKnown(value) ? percentage(toDecimal(value).toFixed()) : UNKNOWN;

  return { amount, format, ownFormat, price, percentage, change, ownPercentage, feeRate };
}

export type Money = ReturnType<typeof useMoney>;
