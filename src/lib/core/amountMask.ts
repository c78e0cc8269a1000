import { amount, groupThousands } from '@zelto/core-library';
import { decimals } from './basics';
import { type CountrySettings, isMoney, numberStyle } from './numberFormats';
import { latinDigits } from './strings';

export const { unformatAmount } = amount;

/** How an amount is shown while it is typed. */
export interface AmountMask extends CountrySettings {
  /** Decimals that may be typed. */
  precision: number;
  /**
   * What the customer's country puts between thousands, where the field is written in another style: it means that here
   * too wherever the field has too few decimals for its other meaning.
   */
  ownThousandSeparator?: string;
}

export function getPrecision(ticker: string): number {
  return isMoney(ticker) ? decimals.FIAT_DECIMALS : decimals.CRYPTO_DECIMALS_EXT;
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

/** What a field shows, and the plain amount behind it. */
export interface TypedAmount {
  shown: string;
  amount: string;
  /** What was typed for it, where the keys to come can still change what that means. */
  keys?: string;
}

/** Cuts a plain amount to what may be typed, and groups it. */
export function maskAmount(plain: string, mask: AmountMask): TypedAmount {
  const amount = unformatAmount(plain, { ...mask, thousandSeparator: '', decimalSeparator: '.' });
  return { shown: formatAmount(amount, mask), amount };
}

/** A number between whatever stands around it, a symbol or a code. A minus before it makes another number of it. */
const NUMBER = /^[^\d.,\-−]*(?:([\d.,][\d.,'’\s]*)(?:[^\d.,'’\s]\D*)?)?$/;
const GROUPED = /^[1-9]\d{0,2}(?:([.,'])\d{3}(?:\1\d{3})*)?$/;
const MARKS = /[.,']/g;

/**
 * The plain digits of an amount, however it is written: what can be grouping in the customer's country is, and a mark
 * that can't be is the decimal one. Nothing for a text that is no number, or more than one.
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
 * The amount after a change of the field's text, nothing when the change is refused. Whatever is typed means what it
 * would mean if it were pasted: of "70.000" the first keys read as decimals, where points group, and the last one
 * makes it seventy thousand.
 */
export function retypeAmount(text: string, before: TypedAmount, mask: AmountMask): TypedAmount | undefined {
  // Arabic keyboards have a decimal mark of their own.
  const written = latinDigits(text).replace('\u066B', mask.decimalSeparator);
  const keys = keysAfter(written, before, mask);
  const plain = readAmount(keys, mask);
  if (plain === undefined) return undefined;
  const typed = maskAmount(plain, mask);
  // A letter that the field hasn't taken mustn't make nonsense of the digits after it.
  const isNumber = /^[\d.,]*$/.test(keys);
  return isNumber && (typed.amount === plain || canBecomeGrouped(keys)) ? { ...typed, keys } : typed;
}

const plainKeys = (shown: string, { thousandSeparator }: CountrySettings) =>
  shown.replaceAll(thousandSeparator, '');

/** All that was typed, with a change in the text that the field made of it. */
function keysAfter(text: string, before: TypedAmount, mask: AmountMask): string {
  const { shown, amount, keys = plainKeys(shown, mask) } = before;
  const added = text.startsWith(shown) ? text.slice(shown.length) : undefined;
  // Money has no three decimals: once its thousands are grouped they stay so, whatever digit follows.
  const isSettled = mask.precision < 3 && !amount.includes('.') && !/^[.,]/.test(added ?? '');
  const known = isSettled ? amount : keys;
  if (added !== undefined) return added.length > 1 && GROUPED.test(text) ? text : known + added;
  if (text === shown.slice(0, -1)) {
    const rest = withoutLastShown(known, shown, mask);
    // Of "1,2345", typed with a point, the key that takes away a digit would make more than a thousand.
    const isMore = Number(readAmount(rest, mask)) > Number(amount);
    return isMore ? plainKeys(text, mask) : rest;
  }

  let start = 0;
  while (text[start] === shown[start]) start += 1;
  let end = 0;
  while (end < Math.min(shown.length, text.length) - start && text.at(-1 - end) === shown.at(-1 - end))
    end += 1;
  const isReplaced = start + end < shown.length && start + end < text.length;
  if (isReplaced) return text;
  const inserted = text.slice(start, text.length - end);
  return plainKeys(text.slice(0, start), mask) + inserted + plainKeys(text.slice(text.length - end), mask);
}

/** Each press of the key takes away a character that the customer sees, and what was typed behind it unseen. */
function withoutLastShown(keys: string, shown: string, mask: AmountMask): string {
  const rest = keys.slice(0, -1);
  const isSeen = maskAmount(readAmount(rest, mask) ?? '', mask).shown !== shown;
  return isSeen ? rest : withoutLastShown(rest, shown, mask);
}

/**
 * Whether more keys could make a grouping mark of what is the decimal one so far: "64.400" has too many decimals for a
 * Mexican's money, until a comma follows.
 */
function canBecomeGrouped(keys: string): boolean {
  const fraction = /[.,](\d{0,3})$/.exec(keys)?.[1];
  return fraction !== undefined && GROUPED.test(keys + '000'.slice(fraction.length));
}

/** The typed text with a point for its first comma; false for a text with anything but digits. */
export function formatAmountInput(text: string | null | undefined): string | false | undefined {
  if (!text) return undefined;
  const typed = text.replace(',', '.');
  return /^[\d.,]+$/.test(typed) && typed;
}
