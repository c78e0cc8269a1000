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
import { accountCurrencySelector, balanceVisibleSelector } from '@/store/selectors';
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

interface FiatAmount extends Pick<QuotedAmount, 'value' | 'currency'> {
  /** Whether it is the price of one unit. It is then formatted like `price`. */
  isPrice?: boolean;
  /** Whether the account's own money has its code as well: "$ 1.234,56 ARS". */
  hasCode?: boolean;
}

/**
 * Returns functions that format money in the number format of the customer's country, and hide it if the
 * customer wants that. `mask` returns what stands in place of a hidden amount.
 */
export function useMoneyFormat({ mask = doubleAsterisk } = {}) {
  const style = useNumberFormat();
  const { locale, decimalSeparator, thousandSeparator } = style;
  const isVisible = useSelector(balanceVisibleSelector);
  const accountCurrency = useSelector(accountCurrencySelector);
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
    return isVisible || always ? text : mask(text);
  };

  /**
   * Formats the price of one unit. A price below 1 gets more decimals than an amount. Otherwise most of the
   * price, and of its changes, would be hidden.
   */
  const price = (value: QuotedAmount['value'], currency: string): string => {
    if (!isNumericAmount(value)) return UNKNOWN;
    const digits = toDecimal(value).toSignificantDigits(SMALL_PRICE_DIGITS, Decimal.ROUND_DOWN);
    const needsMoreDecimals = digits.lt(1) && digits.decimalPlaces() > getPrecision(currency, 2);
    const options = { amount: value, currency };
    return needsMoreDecimals ? formatDigits(digits, options) : formatWithCode(options);
  };

  /**
   * Formats the account's own money with its symbol: "$ 1.234,56". Everything else has its code, because "$"
   * before dollars could be taken for pesos.
   */
  const fiat = ({ value, currency, isPrice, hasCode }: FiatAmount): string => {
    const text = isPrice ? price(value, currency) : format({ value, currency });
    // The account that names the currency may not be loaded yet.
    if (text === UNKNOWN || !currency) return UNKNOWN;
    if (currency !== accountCurrency) return text;
    const number = text.replace(currency, '').trim();
    return `${style.currencyMoney} ${number}${hasCode ? ` ${currency}` : ''}`;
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
    isVisible ? percentage(value) : withPercentSign(mask(value), style);

  const hide = (text: string): string => (isVisible ? text : mask(text));

  /** Like `format`, but hides the amount if the customer hides their amounts. */
  const ownFormat = (quotedAmount: QuotedAmount): string => hide(format(quotedAmount));

  /** Like `fiat`, but hides the amount if the customer hides their amounts. */
  const ownFiat = (fiatAmount: FiatAmount): string => hide(fiat(fiatAmount));

  /** Formats the percentage of a fee, without trailing zeros from the back end: "4,5 %". */
  const feeRate = (value: number | string | undefined): string =>
    isNumericAmount(value) ? percentage(toDecimal(value).toFixed()) : UNKNOWN;

  return {
    amount,
    format,
    ownFormat,
    fiat,
    ownFiat,
    price,
    percentage,
    change,
    ownPercentage,
    feeRate,
  };
}

export type Money = ReturnType<typeof useMoneyFormat>;
