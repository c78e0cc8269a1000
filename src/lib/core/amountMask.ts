import { amount, Currency, groupThousands } from '@zelto/core-library';
import { type CountrySettings, numberStyle } from './numberFormats';
import { latinDigits } from './strings';

export const { unformatAmount } = amount;
export const { getPrecision } = Currency;

/** How an amount is shown while it is typed. */
export interface AmountMask extends CountrySettings {
  /** Decimals that may be typed. */
  precision: number;
  /**
   * Thousand separator of the customer's country, if the field uses another one. In a field with fewer than
   * three decimals, "1,234" typed by a customer in Mexico then means 1234, although the field's decimal
   * separator is a comma.
   */
  ownThousandSeparator?: string;
}

export const getMask = (ticker: string): AmountMask => ({
  ...numberStyle(),
  precision: getPrecision(ticker),
});

/** Formats a plain amount for the field. A decimal separator that was just typed at its end is kept. */
export function formatAmount(plain: string, mask: CountrySettings): string {
  const [whole = '', fraction] = plain.split('.');
  const grouped = groupThousands(whole, mask.thousandSeparator);
  return fraction === undefined ? grouped : grouped + mask.decimalSeparator + fraction;
}

/** What a field shows, and the plain amount behind it. */
export interface AmountFieldValue {
  shown: string;
  amount: string;
  /**
   * The typed characters, since further ones can change their meaning: "70.00" can become "70.000". If
   * undefined, they are taken from `shown`.
   */
  keys?: string;
}

/** Cuts a plain amount to the decimals that may be typed, and formats it for the field. */
export function maskAmount(plain: string, mask: AmountMask): AmountFieldValue {
  const amount = unformatAmount(plain, { ...mask, thousandSeparator: '', decimalSeparator: '.' });
  return { shown: formatAmount(amount, mask), amount };
}

/**
 * Matches a text with one number, which may have a symbol or a currency code around it. A minus isn't
 * accepted, since the amount would be wrong without it.
 */
const NUMBER = /^[^\d.,\-−]*(?:([\d.,][\d.,'’\s]*)(?:[^\d.,'’\s]\D*)?)?$/;
const GROUPED = /^[1-9]\d{0,2}(?:([.,'])\d{3}(?:\1\d{3})*)?$/;
const MARKS = /[.,']/g;

/**
 * Returns an amount as plain digits with a decimal point, whichever separators it is written with. Separators
 * that can be thousand separators in the customer's country are read as such. Otherwise the last one is the
 * decimal separator. Returns undefined if the text holds no number, or several.
 */
function readAmount(
  text: string,
  { decimalSeparator, ownThousandSeparator, precision }: AmountMask,
): string | undefined {
  if (!text) return '';
  const number = NUMBER.exec(text)?.[1]?.trim().replace(/[’\s]/g, "'");
  if (!number) return undefined;
  const marks = number.match(MARKS) ?? [];
  const isDecimal = marks[0] === decimalSeparator && !(marks[0] === ownThousandSeparator && precision < 3);
  const isGrouped = GROUPED.test(number) && (marks.length > 1 || !isDecimal);
  if (isGrouped || marks.length === 0) return number.replace(MARKS, '');

  const point = Math.max(number.lastIndexOf('.'), number.lastIndexOf(','));
  const whole = number.slice(0, Math.max(point, 0));
  const fraction = number.slice(point + 1);
  if (/\D/.test(fraction) || (/\D/.test(whole) && !GROUPED.test(whole))) return undefined;
  return `${whole.replace(MARKS, '') || '0'}.${fraction}`;
}

/**
 * Returns the amount after a change of the field's text, or undefined if the change is refused. A typed text
 * gives the same amount as a pasted one. In a country with points between thousands, "70.00" is still read as
 * 70 with two decimals, and the next key makes it "70.000", seventy thousand.
 */
export function updateAmountField(
  text: string,
  before: AmountFieldValue,
  mask: AmountMask,
): AmountFieldValue | undefined {
  // Arabic keyboards have their own decimal separator.
  const written = latinDigits(text).replace('\u066B', mask.decimalSeparator);
  const keys = keysAfter(written, before, mask);
  const plain = readAmount(keys, mask);
  if (plain === undefined) return undefined;
  const typed = maskAmount(plain, mask);
  // Text with letters isn't kept in `keys`, because the digits typed after a letter couldn't be read.
  const isNumber = /^[\d.,]*$/.test(keys);
  return isNumber && (typed.amount === plain || canBecomeGrouped(keys)) ? { ...typed, keys } : typed;
}

const plainKeys = (shown: string, { thousandSeparator }: CountrySettings) =>
  shown.replaceAll(thousandSeparator, '');

/** Returns the typed characters after the field's text has changed from `before.shown` to `text`. */
function keysAfter(text: string, before: AmountFieldValue, mask: AmountMask): string {
  const { shown, amount, keys = plainKeys(shown, mask) } = before;
  const added = text.startsWith(shown) ? text.slice(shown.length) : undefined;
  // Money has fewer than three decimals. So "1.234" stays 1234: another digit makes it 12345, not 1.2345.
  const isSettled = mask.precision < 3 && !amount.includes('.') && !/^[.,]/.test(added ?? '');
  const previousKeys = isSettled ? amount : keys;
  if (added !== undefined) return added.length > 1 && GROUPED.test(text) ? text : previousKeys + added;
  if (text === shown.slice(0, -1)) {
    const rest = withoutLastShown(previousKeys, shown, mask);
    // Deleting a digit must not raise the amount: "1.2345" would become "1.234", which means 1234.
    const isMore = Number(readAmount(rest, mask)) > Number(amount);
    return isMore ? plainKeys(text, mask) : rest;
  }

  let prefixLength = 0;
  while (text[prefixLength] === shown[prefixLength]) prefixLength += 1;
  let suffixLength = 0;
  while (
    suffixLength < Math.min(shown.length, text.length) - prefixLength &&
    text.at(-1 - suffixLength) === shown.at(-1 - suffixLength)
  )
    suffixLength += 1;
  const isReplaced = prefixLength + suffixLength < shown.length && prefixLength + suffixLength < text.length;
  if (isReplaced) return text;
  const inserted = text.slice(prefixLength, text.length - suffixLength);
  return (
    plainKeys(text.slice(0, prefixLength), mask) +
    inserted +
    plainKeys(text.slice(text.length - suffixLength), mask)
  );
}

/** Deletes the last character that the customer sees, and any typed after it that the field doesn't show. */
function withoutLastShown(keys: string, shown: string, mask: AmountMask): string {
  const rest = keys.slice(0, -1);
  const isSeen = maskAmount(readAmount(rest, mask) ?? '', mask).shown !== shown;
  return isSeen ? rest : withoutLastShown(rest, shown, mask);
}

/**
 * Whether further keys could turn the decimal separator into a thousand separator. In Mexico, "64.400" is
 * read as 64.40 until a comma follows.
 */
function canBecomeGrouped(keys: string): boolean {
  const fraction = /[.,](\d{0,3})$/.exec(keys)?.[1];
  return fraction !== undefined && GROUPED.test(keys + '000'.slice(fraction.length));
}

/** Replaces the first comma by a point. Returns false for anything but digits, points and commas. */
export function formatAmountInput(text: string | null | undefined): string | false | undefined {
  if (!text) return undefined;
  const typed = text.replace(',', '.');
  return /^[\d.,]+$/.test(typed) && typed;
}
