import {
  Decimal,
  type FormatAmountOptions,
  formatAmount,
  plainText,
  toDecimal,
  writeDecimal,
} from '@zelto/core-library';
import { useNumberStyle } from '@/lib/core/useNumberStyle';

/** Amounts as the customer's bank writes them. */
export function useFormatAmount() {
  const { locale } = useNumberStyle();
  return (options: FormatAmountOptions) => formatAmount({ locale, ...options });
}

/** All digits of a number, with the marks that amounts have. */
function useWriteNumber() {
  const { decimalSeparator, thousandSeparator } = useNumberStyle();
  return (value: number | string) => writeDecimal(plainText(value), decimalSeparator, thousandSeparator);
}

/** A share in percent: "1,41 %". */
export function useFormatPercentage() {
  const write = useWriteNumber();
  return (value: number | string) => `${write(value)} %`;
}

const DIGITS_OF_SMALL_PRICES = 4;

/** What a unit costs. Below one, the cents of an amount would hide most of the price, and how it moves. */
export function useFormatPrice() {
  const format = useFormatAmount();
  const write = useWriteNumber();
  return ({ price, currency }: { price: string; currency: string }) => {
    const text = format({ amount: price, currency });
    const digits = toDecimal(price).toSignificantDigits(DIGITS_OF_SMALL_PRICES, Decimal.ROUND_DOWN);
    if (!digits.lt(1) || digits.decimalPlaces() <= 2) return text;
    return text.replace(format({ amount: price, currency, numbersOnly: true }), write(digits.toString()));
  };
}
