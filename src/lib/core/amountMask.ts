import { amount, currencyUtils, groupThousands } from '@zelto/core-library';
import { decimals, fiatRecords } from './basics';
import { type CountrySettings, numberStyle } from './numberFormats';

export const { unformatAmount } = amount;

/** How an amount is shown while it is typed. */
export interface AmountMask extends CountrySettings {
  /** Decimals that may be typed. */
  precision: number;
}

// The record of the real goes by the country's code, the rest of the application also calls it BRL.
const moneyTickers: readonly string[] = [...currencyUtils.FIAT_CURRENCIES, fiatRecords.BR.ticker];

export function getPrecision(ticker: string): number {
  return moneyTickers.includes(ticker) ? decimals.FIAT_DECIMALS : decimals.CRYPTO_DECIMALS_EXT;
}

export const getMask = (ticker: string): AmountMask => ({
  ...numberStyle(),
  precision: getPrecision(ticker),
});

/** A plain amount for the field; a separator just typed at its end stays. */
export function formatAmount(plain: string, mask: CountrySettings): string {
  const [whole = '', fraction] = plain.split('.');
  const grouped = groupThousands(whole, mask.thousandSeparator);
  return fraction === undefined ? grouped : grouped + mask.decimalSeparator + fraction;
}

/** What a field shows and the plain amount behind it. */
export interface TypedAmount {
  shown: string;
  amount: string;
}

/** Cuts a plain amount to what may be typed, and groups it. */
export function maskAmount(plain: string, mask: AmountMask): TypedAmount {
  const amount = unformatAmount(plain, { ...mask, thousandSeparator: '', decimalSeparator: '.' });
  return { shown: formatAmount(amount, mask), amount };
}

const GROUPED = /^[1-9]\d{0,2}[.,]\d{3}$/;

/**
 * The plain digits of an amount that comes from elsewhere, where numbers may be written otherwise: of two separators
 * the last is the decimal one, and so is a single one that can't be grouping.
 */
export function readAmount(text: string, { decimalSeparator }: CountrySettings): string {
  const number = text.replace(/[^\d.,]/g, '');
  const last = Math.max(number.lastIndexOf('.'), number.lastIndexOf(','));
  const separator = number.charAt(last);
  const canBeGrouping = separator !== decimalSeparator && GROUPED.test(number);
  const isDecimal = last >= 0 && number.indexOf(separator) === last && !canBeGrouping;
  const whole = (isDecimal ? number.slice(0, last) : number).replace(/[.,]/g, '');
  return isDecimal ? `${whole}.${number.slice(last + 1)}` : whole;
}

/**
 * The amount after a change of the field's text, nothing when the change is refused. Point and comma both type the
 * decimal separator. A text that was pasted is read by itself: what stood in the field is grouped, it may not be.
 */
export function retypeAmount(text: string, before: string, mask: AmountMask): TypedAmount | undefined {
  let start = 0;
  while (start < before.length && text[start] === before[start]) start += 1;
  let end = 0;
  while (end < Math.min(before.length, text.length) - start && text.at(-1 - end) === before.at(-1 - end))
    end += 1;
  const hasGone = start + end < before.length;
  if (hasGone && start + end < text.length) return maskAmount(readAmount(text, mask), mask);

  const added = text.slice(start, text.length - end);
  const plain =
    plainDigits(text.slice(0, start), mask) +
    (added.length > 1 ? readAmount(added, mask) : added.replace(',', '.').replace(/[^\d.]/, '')) +
    plainDigits(text.slice(text.length - end), mask);
  return plain.split('.').length > 2 ? undefined : maskAmount(plain, mask);
}

const plainDigits = (shown: string, { thousandSeparator, decimalSeparator }: CountrySettings) =>
  shown.replaceAll(thousandSeparator, '').replace(decimalSeparator, '.');

/** The typed text with a point for its first comma; false for a text with anything but digits. */
export function formatAmountInput(text: string | null | undefined): string | false | undefined {
  if (!text) return undefined;
  const typed = text.replace(',', '.');
  return /^[\d.,]+$/.test(typed) && typed;
}
