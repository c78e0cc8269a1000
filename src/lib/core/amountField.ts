import { amount, Currency, groupThousands } from '@zelto/core-library';
import { latinDigits } from './digits';
import { type CountrySettings, getNumberStyle } from './numberFormats';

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
  /**
   * Decimal separator of the customer's country, if the field uses another one. In a field with three or more
   * decimals, "1.250" pasted by a customer in Mexico then means 1.25.
   */
  ownDecimalSeparator?: string;
  /**
   * An amount that the typed one is probably close to, such as the market price. It decides whether "7.795"
   * means 7.795 or 7795.
   */
  expectedAmount?: number;
}

export const getMask = (ticker: string): AmountMask => ({
  ...getNumberStyle(),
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
/** Matches a number of up to three digits, or of more with one kind of separator between its thousands. */
const GROUPED = /^[1-9]\d{0,2}(?:([.,'])\d{3}(?:\1\d{3})*)?$/;
/** Matches a number whose separator can separate thousands or decimals, such as "1.234". */
const AMBIGUOUS = /^[1-9]\d{0,2}[.,]\d{3}$/;
const SEPARATORS = /[.,']/g;

/** Whether the separator of a number that matches `AMBIGUOUS` separates decimals. */
function hasDecimals(number: string, mask: AmountMask): boolean {
  const { decimalSeparator, ownDecimalSeparator, ownThousandSeparator, precision, expectedAmount } = mask;
  if (expectedAmount) {
    const decimalAmount = Number(number.replace(',', '.'));
    const wholeAmount = 1_000 * decimalAmount;
    // The nearer amount is the one that differs by the smaller factor.
    return expectedAmount / decimalAmount < wholeAmount / expectedAmount;
  }
  const separator = number.at(-4);
  if (precision < 3) return separator === decimalSeparator && separator !== ownThousandSeparator;
  return separator === decimalSeparator || separator === ownDecimalSeparator;
}

/**
 * Returns an amount as plain digits with a decimal point, whichever separators it is written with. Separators
 * between groups of three digits separate thousands. If there is only one, it can also separate decimals, which
 * `hasDecimals` decides. In all other numbers, the last separator is the decimal separator. Returns undefined
 * if the text holds no number, or several.
 */
function parseAmount(text: string, mask: AmountMask): string | undefined {
  if (!text) return '';
  const number = NUMBER.exec(text)?.[1]?.trim().replace(/[’\s]/g, "'");
  if (!number) return undefined;

  const isGrouped = AMBIGUOUS.test(number) ? !hasDecimals(number, mask) : GROUPED.test(number);
  const hasNoSeparator = /^\d+$/.test(number);
  if (isGrouped || hasNoSeparator) return number.replace(SEPARATORS, '');

  const pointIndex = Math.max(number.lastIndexOf('.'), number.lastIndexOf(','));
  const whole = number.slice(0, Math.max(pointIndex, 0));
  const fraction = number.slice(pointIndex + 1);
  const isWholeInvalid = /\D/.test(whole) && !GROUPED.test(whole);
  const isFractionInvalid = /\D/.test(fraction);
  if (isFractionInvalid || isWholeInvalid) return undefined;
  return `${whole.replace(SEPARATORS, '') || '0'}.${fraction}`;
}

/**
 * Whether a typed point or comma is always the decimal separator. In fields with fewer decimals, "70.000" is
 * typed for seventy thousand.
 */
const hasDecimalKey = ({ precision, expectedAmount }: AmountMask) => precision >= 3 && !expectedAmount;

/**
 * Returns the amount after a change of the field's text, or undefined if the change is refused. Unless the
 * field has a decimal key, a typed text gives the same amount as a pasted one. In a country with points
 * between thousands, "70.00" is still read as 70 with two decimals, and the next key makes it "70.000",
 * seventy thousand.
 */
export function updateAmountField(
  text: string,
  previous: AmountFieldValue,
  mask: AmountMask,
): AmountFieldValue | undefined {
  // Arabic keyboards have their own decimal separator.
  const latinText = latinDigits(text).replace('\u066B', mask.decimalSeparator);
  const hasSecondSeparator = previous.amount.includes('.') && findTypedSeparator(latinText, previous) >= 0;
  if (hasDecimalKey(mask) && hasSecondSeparator) return undefined;
  const typedKeys = getTypedKeys(latinText, previous, mask);
  const typedAmount = Number(parseAmount(typedKeys, mask));
  const previousAmount = Number(previous.amount);
  const hasSameDigits = latinText.replace(/\D/g, '') === previous.shown.replace(/\D/g, '');
  // Deleting a digit must not raise the amount: "1.2345" would become "1.234", which means 1234. Deleting the
  // comma of "1.234," must not turn the thousands into decimals. In both cases, the remaining text is read in
  // the field's own format.
  const isMisread = hasSameDigits ? typedAmount !== previousAmount : typedAmount > previousAmount;
  const isReadAsShown = isMisread && isRemainder(latinText, previous.shown);
  const keys = isReadAsShown ? removeThousandSeparators(latinText, mask) : typedKeys;
  const amount = parseAmount(keys, isReadAsShown ? { ...mask, expectedAmount: undefined } : mask);
  if (amount === undefined) return undefined;

  const fieldValue = maskAmount(amount, mask);
  const isTruncated = fieldValue.amount !== amount;
  // Text with letters isn't stored in `keys`, because the digits typed after a letter couldn't be read.
  const isNumber = /^[\d.,]*$/.test(keys);
  const shouldStoreKeys = !hasDecimalKey(mask) && isNumber && (!isTruncated || canBecomeGrouped(keys));
  return shouldStoreKeys ? { ...fieldValue, keys } : fieldValue;
}

/**
 * Returns the text that the phone would have reported if the field had already shown `shown`. A busy phone
 * reports further keys before the field shows the formatted amount. `text` then differs by one key from
 * `reported`, the last text that the phone has reported.
 */
export function applyKeyToShownText(text: string, reported: string, shown: string): string {
  const { inserted, deletedLength, suffix, changedLength } = findChange(text, reported);
  // The field drops surplus decimals. If one of them is typed again, another one seems to have been deleted.
  const isDecimalAppended = text.slice(0, -1) === shown && /\d$/.test(reported);
  // The customer has moved the caret before this key. By then, the field usually shows the formatted text.
  const isInnerChange = suffix !== '' && findChange(text, shown).changedLength <= 1;
  const isCleared = text === '';
  const isShownTextChanged = isCleared || isDecimalAppended || isInnerChange;
  // Digits are grouped from the right, so formatting changes nothing after the key.
  const canApplyKey = changedLength === 1 && shown.endsWith(suffix);
  if (isShownTextChanged || !canApplyKey) return text;

  const changeEnd = shown.length - suffix.length;
  return shown.slice(0, Math.max(changeEnd - deletedLength, 0)) + inserted + suffix;
}

const removeThousandSeparators = (text: string, { thousandSeparator }: CountrySettings) =>
  text.replaceAll(thousandSeparator, '');

/** Returns the index of the point or comma by which a text differs from the shown one, or -1. */
function findTypedSeparator(text: string, { shown }: AmountFieldValue): number {
  const index = [...text].findIndex((character, position) => character !== shown[position]);
  const isOnlyChange = text.slice(0, index) + text.slice(index + 1) === shown;
  return isOnlyChange && /[.,]/.test(text.charAt(index)) ? index : -1;
}

/** Returns the typed characters after the field's text has changed from `previous.shown` to `text`. */
function getTypedKeys(text: string, previous: AmountFieldValue, mask: AmountMask): string {
  const separatorIndex = findTypedSeparator(text, previous);
  if (hasDecimalKey(mask) && separatorIndex >= 0) {
    const parts = [text.slice(0, separatorIndex), text.slice(separatorIndex + 1)];
    return parts.map((part) => removeThousandSeparators(part, mask)).join(mask.decimalSeparator);
  }

  const { shown, amount, keys = removeThousandSeparators(shown, mask) } = previous;
  const appended = text.startsWith(shown) ? text.slice(shown.length) : undefined;
  // Money has fewer than three decimals. So "1.234" stays 1234: another digit makes it 12345, not 1.2345.
  const isWholeMoney = mask.precision < 3 && !amount.includes('.');
  const isSeparatorAppended = /^[.,]/.test(appended ?? '');
  const previousKeys = isWholeMoney && !isSeparatorAppended ? amount : keys;

  if (appended !== undefined) {
    const isGroupedPaste = appended.length > 1 && GROUPED.test(text);
    return isGroupedPaste ? text : previousKeys + appended;
  }
  const isLastDeleted = text === shown.slice(0, -1);
  return isLastDeleted
    ? deleteLastShownKey(previousKeys, shown, mask)
    : getKeysAfterInnerChange(text, shown, mask);
}

/** Whether a text is what remains after a part of `shown` was deleted. */
function isRemainder(text: string, shown: string): boolean {
  const deletedLength = shown.length - text.length;
  const getRemainder = (start: number) => shown.slice(0, start) + shown.slice(start + deletedLength);
  return deletedLength > 0 && [...shown].some((_, start) => getRemainder(start) === text);
}

/** Returns the part of a text that was changed: `deletedLength` characters became `inserted`. */
function findChange(text: string, previous: string) {
  const maxPrefixLength = Math.min(previous.length, text.length);
  let prefixLength = 0;
  while (prefixLength < maxPrefixLength && text[prefixLength] === previous[prefixLength]) {
    prefixLength += 1;
  }
  const maxSuffixLength = maxPrefixLength - prefixLength;
  let suffixLength = 0;
  while (suffixLength < maxSuffixLength && text.at(-1 - suffixLength) === previous.at(-1 - suffixLength)) {
    suffixLength += 1;
  }

  const suffixStart = text.length - suffixLength;
  const inserted = text.slice(prefixLength, suffixStart);
  const deletedLength = previous.length - prefixLength - suffixLength;
  return {
    prefix: text.slice(0, prefixLength),
    inserted,
    deletedLength,
    suffix: text.slice(suffixStart),
    /** 1 after a typed or deleted character. */
    changedLength: inserted.length + deletedLength,
  };
}

/** Returns the typed characters after a change before the end of the field's text, which was `shown`. */
function getKeysAfterInnerChange(text: string, shown: string, mask: AmountMask): string {
  const { prefix, inserted, deletedLength, suffix } = findChange(text, shown);
  const isReplaced = deletedLength > 0 && inserted !== '';
  // If a digit was replaced by another one, the separators are still those that the field has added.
  const isDigitReplaced = text.length === shown.length && /^\d+$/.test(inserted);
  if (isReplaced && !isDigitReplaced) return text;
  return removeThousandSeparators(prefix, mask) + inserted + removeThousandSeparators(suffix, mask);
}

/** Deletes the last character that the customer sees, and any typed after it that the field doesn't show. */
function deleteLastShownKey(keys: string, shown: string, mask: AmountMask): string {
  const remainingKeys = keys.slice(0, -1);
  const remainingAmount = parseAmount(remainingKeys, mask) ?? '';
  const isFieldChanged = maskAmount(remainingAmount, mask).shown !== shown;
  return isFieldChanged ? remainingKeys : deleteLastShownKey(remainingKeys, shown, mask);
}

/**
 * Whether further keys could turn the decimal separator into a thousand separator. In Mexico, "64.400" is
 * read as 64.40 until a comma follows.
 */
function canBecomeGrouped(keys: string): boolean {
  const fraction = /[.,](\d{0,3})$/.exec(keys)?.[1];
  return fraction !== undefined && GROUPED.test(keys + '000'.slice(fraction.length));
}
