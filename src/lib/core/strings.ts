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
export function isDniReal(recognised: readonly TextBlock[], person: Person): boolean {
  const matches = recognised.filter(({ lines }) => {
    const last = lines.at(-1)?.text ?? '';
    const number = last.split(' ')[0]?.replaceAll('.', '');
    return last === person.firstName || last === person.lastName || number === person.dniNumber;
  });
  return matches.length >= 2;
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

const KEYBOARD_SETTLED = 1000;

/** Scrolls after a second, when the keyboard has finished moving the view. */
export function scrollTo(scrollView: Scrollable | null | undefined, y: number, toEnd = false): void {
  setTimeout(() => (toEnd ? scrollView?.scrollToEnd() : scrollView?.scrollTo({ y })), KEYBOARD_SETTLED);
}

/** Removes accents, because customers don't type them when they search for a name. */
export const withoutAccents = (text: string): string => text.normalize('NFD').replace(/[\u0300-\u036f]/g, '');

/** Whether a text contains the searched letters, ignoring case and accents. */
export function containsText(text: string, searched: string): boolean {
  const normalize = (letters: string) => withoutAccents(letters.trim()).toLowerCase();
  return normalize(text).includes(normalize(searched));
}

interface Quoted {
  ticker?: string;
  currency?: string;
}

/** Returns the entry of a currency, or the last one if the list has several. */
export function extractCurrency<T extends Quoted>(list: readonly T[], code: string): T | undefined {
  return list.filter(({ ticker, currency }) => ticker === code || currency === code).at(-1);
}

export function extractCurrencyPair<T extends Quoted>(
  list: readonly T[],
  base: string,
  quote: string,
): T | undefined {
  return list.filter(({ ticker }) => ticker?.split('_', 2).join('_') === `${base}_${quote}`).at(-1);
}

type Filters = Readonly<Record<string, readonly unknown[] | null | undefined>>;

/** Returns the items that match every filter. An item matches if its field has one of the wanted values. */
export function multiPropsFilter<T extends object>(items: readonly T[], filters: Filters): T[] {
  return items.filter((item) =>
    Object.entries(filters).every(([field, wanted]) => {
      if (!wanted?.length) return true;
      const value: unknown = item[field as keyof T];
      return Array.isArray(value) ? value.some((part) => wanted.includes(part)) : wanted.includes(value);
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
    return text;
  }
}

export function getQueryParams(query: string | null | undefined): Record<string, string> {
  const pairs = (query ?? '').replaceAll('+', ' ').matchAll(/[?&]?([^=]+)=([^&]*)/g);
  return Object.fromEntries([...pairs].map(([, name = '', value = '']) => [decode(name), decode(value)]));
}

/** In characters. Addresses and hashes are shorter, so they are always shown whole. Invoices are longer. */
const LONGEST = 110;
const END = 24;

/**
 * Replaces the middle of a long text with "…". Its end stays visible, because people tell numbers apart by
 * their last digits.
 */
export const truncateMiddle = (text: string): string =>
  text.length > LONGEST ? `${text.slice(0, END)}…${text.slice(-END)}` : text;

/** Returns the day in the customer's time zone, such as "2026-12-23". */
export const formatIsoDate = (date: Date): string => date.toLocaleDateString('sv');
