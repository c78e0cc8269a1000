import { amount, groupThousands, regex, string, toDecimal, validator } from '@zelto/core-library';

export const { countDecimals, removeRudandantZeros } = amount;
export const { cleanName, cleanInput, latinDigits } = string;
export const { isNumber, isPasswordOneMayus, isPasswordEight } = validator;

/** Allows any alphabet in the domain, unlike `validateEmail`. */
const EMAIL_OF_ANY_ALPHABET =
  /^([^<>()[\].,;:\s@"]+(\.[^<>()[\].,;:\s@"]+)*|".+")@([^<>()[\].,;:\s@"]+\.)+[^<>()[\].,;:\s@"]{2,}$/;

export function isEmailValid(text: string): boolean {
  return EMAIL_OF_ANY_ALPHABET.test(text);
}

export function isDigit(character: string): boolean {
  return /^\d$/.test(character);
}

function isPasswordOneNumber(text: string): boolean {
  return regex.validateRegExp(text, regex.REGEX_PASSWORD_DIGIT);
}

export function isPasswordValid(text: string): boolean {
  return isPasswordOneMayus(text) && isPasswordEight(text) && isPasswordOneNumber(text);
}

/** Whether the text has 10 characters, like a phone number without prefixes. */
export function validatePhoneNumber(text: string): boolean {
  return text.length === 10;
}

interface TextBlock {
  lines: readonly { text: string }[];
}

interface Person {
  firstName: string;
  lastName: string;
  dniNumber: string;
}

/**
 * Whether the text recognised on an identity card belongs to the person. At least two of its blocks have to
 * end with the first name, the last name or the document's number.
 */
export function isDniReal(textBlocks: readonly TextBlock[], person: Person): boolean {
  const matchingBlocks = textBlocks.filter(({ lines }) => {
    const lastLine = lines.at(-1)?.text ?? '';
    const dniNumber = lastLine.split(' ')[0]?.replaceAll('.', '');
    return lastLine === person.firstName || lastLine === person.lastName || dniNumber === person.dniNumber;
  });
  return matchingBlocks.length >= 2;
}

export function valueToStringPercentage(value: number): string {
  return `${toDecimal(value).times(100)}%`;
}

export function numberWithCommas(value: number | string): string {
  return groupThousands(String(value), ',');
}

interface Scrollable {
  scrollTo(options: { y: number }): void;
  scrollToEnd(): void;
}

const KEYBOARD_ANIMATION_MS = 1000;

/** Scrolls once the keyboard has finished moving the view. */
export function scrollTo(scrollView: Scrollable | null | undefined, y: number, toEnd = false): void {
  setTimeout(() => {
    if (toEnd) scrollView?.scrollToEnd();
    else scrollView?.scrollTo({ y });
  }, KEYBOARD_ANIMATION_MS);
}

/** Removes accents, because customers don't type them when they search for a name. */
export const removeAccents = (text: string): string => text.normalize('NFD').replace(/[\u0300-\u036f]/g, '');

/** Whether a text contains the search term, ignoring case and accents. */
export function containsText(text: string, searchTerm: string): boolean {
  const normalize = (original: string) => removeAccents(original.trim()).toLowerCase();
  return normalize(text).includes(normalize(searchTerm));
}

interface CurrencyEntry {
  ticker?: string;
  currency?: string;
}

/** Returns the entry of a currency, or the last one if the list has several. */
export function extractCurrency<T extends CurrencyEntry>(list: readonly T[], code: string): T | undefined {
  return list.filter(({ ticker, currency }) => ticker === code || currency === code).at(-1);
}

/** Returns the last entry of a pair. What follows a second "_" in a ticker is ignored. */
export function extractCurrencyPair<T extends CurrencyEntry>(
  list: readonly T[],
  base: string,
  quote: string,
): T | undefined {
  return list.filter(({ ticker }) => ticker?.split('_', 2).join('_') === `${base}_${quote}`).at(-1);
}

type Filters = Readonly<Record<string, readonly unknown[] | null | undefined>>;

/** Returns the items whose fields have one of the accepted values. An empty filter accepts every value. */
export function multiPropsFilter<T extends object>(items: readonly T[], filters: Filters): T[] {
  return items.filter((item) =>
    Object.entries(filters).every(([field, acceptedValues]) => {
      if (!acceptedValues?.length) return true;
      const value: unknown = item[field as keyof T];
      const values = Array.isArray(value) ? value : [value];
      return values.some((element) => acceptedValues.includes(element));
    }),
  );
}

export function capitalize(text: unknown): string {
  return typeof text === 'string' ? string.capitalizeFirstLetter(text) : '';
}

function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    // The text has a "%" that isn't part of an escape sequence.
    return text;
  }
}

export function getQueryParams(query: string | null | undefined): Record<string, string> {
  const pairs = (query ?? '').replaceAll('+', ' ').matchAll(/[?&]?([^=]+)=([^&]*)/g);
  return Object.fromEntries([...pairs].map(([, name = '', value = '']) => [decode(name), decode(value)]));
}

/** Addresses and hashes are shorter, so they are always shown whole. Invoices are longer. */
const MAX_WHOLE_LENGTH = 110;
/** Characters that a truncated text keeps at its start, and at its end. */
const VISIBLE_LENGTH = 24;

/**
 * Replaces the middle of a long text with "…". Its end stays visible, because people tell numbers apart by
 * their last digits.
 */
export const truncateMiddle = (text: string): string =>
  text.length > MAX_WHOLE_LENGTH ? `${text.slice(0, VISIBLE_LENGTH)}…${text.slice(-VISIBLE_LENGTH)}` : text;

/** Returns the day in the customer's time zone, such as "2026-12-23". Swedish dates have this format. */
export const formatIsoDate = (date: Date): string => date.toLocaleDateString('sv');
