import { groupThousands } from '../decimal.ts';
import { isValidNumber } from './amount.ts';
import { replaceDotsAndCommas as replaceSeparators } from './FormatAmount/currencyUtils.ts';

export { isValidNumber as stringIsNumber };

export function compareString<E>(a: string | number, b: string | number, error: E): E | undefined {
  return String(a) === String(b) ? undefined : error;
}

export function replaceDotsAndCommas(text: string, character?: string): string {
  return character ? replaceSeparators(text, character) : text;
}

export function snakeToCamel(text: string): string {
  return text.replace(/[-_]([a-z])/g, (_match, letter: string) => letter.toUpperCase());
}

export function capitalizeFirstLetter(text: string): string {
  return text.charAt(0).toUpperCase() + text.slice(1);
}
export { capitalizeFirstLetter as uppercaseFirst };

/** Invisible characters, and those that change the writing direction. */
const INVISIBLE = /[\u00AD\u061C\u200B\u200E\u200F\u202A-\u202E\u2060-\u2069\uFEFF]/g;

/** The digit 0 in Arabic, Persian, Hindi and Bengali, and the full-width one of Chinese keyboards. */
const ZERO_CODES = [0x660, 0x6f0, 0x966, 0x9e6, 0xff10];

/** Converts the digits of other scripts to 0–9: some phones have only those on their number keyboard. */
export const latinDigits = (text: string): string =>
  text.replace(/\p{Nd}/gu, (digit) => {
    const code = digit.charCodeAt(0);
    const zeroCode = ZERO_CODES.find((zero) => code >= zero && code < zero + 10);
    return zeroCode ? String(code - zeroCode) : digit;
  });

/**
 * Cleans a typed or copied name: removes the blanks around it and invisible characters that were copied with
 * it. Digits of other scripts aren't converted to 0–9, because that would change the name.
 */
export const cleanText = (text: string): string => text.replace(INVISIBLE, '').trim();

/** Cleans a typed or copied number, address or code like `cleanText`, and converts its digits to 0–9. */
export const cleanInput = (text: string): string => latinDigits(cleanText(text));

const MAX_NAME_LENGTH = 120;
/** More than four accents or joiners in a row: no letter has that many, and they would cover nearby lines. */
const STACKED_ACCENTS = /([\p{Mn}\p{Me}\p{Join_C}]{4})[\p{Mn}\p{Me}\p{Join_C}]+/gu;

/**
 * Cleans a name that another person has written, so that it can be inserted into the application's texts: on
 * one line, and with at most 120 characters.
 */
export const cleanName = (name: string | null | undefined): string =>
  cleanText(name ?? '')
    .replace(/[\p{Cc}\s]+/gu, ' ')
    .replace(STACKED_ACCENTS, '$1')
    .trim()
    .slice(0, MAX_NAME_LENGTH);

/** Deletes every occurrence of the text, or of each text of a list in turn. */
export function replaceAll(text: string, removal: string | readonly string[]): string {
  return [removal].flat().reduce((result, removed) => result.split(removed).join(''), text);
}

export function getDecimalPlaces(value: string | number, separator: string): number {
  return String(value).split(separator)[1]?.length ?? 0;
}

/** Adds points as thousand separators before the first comma. */
export function numberWithThousandSeparator(value: string | number): string {
  const [whole = '', ...decimals] = String(value).split(',');
  return [groupThousands(whole, '.'), ...decimals].join(',');
}

const cardFormats = {
  amex: { mask: '#### ###### #####', groupEnds: [4, 11] },
  other: { mask: '#### #### #### ####', groupEnds: [4, 9, 14] },
};

function getCardFormat(brand: string) {
  return brand === 'amex' ? cardFormats.amex : cardFormats.other;
}

export function cardMasks(brand: string): string {
  return getCardFormat(brand).mask;
}

/** Passes a typed card number to the setter, with a blank after each full group of digits. */
export function formatCardNumber(
  text: string,
  brand: string,
  setValue: (text: string) => void,
  previous: string,
): void {
  const { mask, groupEnds } = getCardFormat(brand);
  const digits = replaceAll(text, ' ');
  if (text.length > mask.length || !/^\d*$/.test(digits)) return;
  const isDeletingBlank = digits === replaceAll(previous, ' ');
  const shouldAddBlank = groupEnds.includes(text.length) && !isDeletingBlank;
  setValue(shouldAddBlank ? `${text} ` : text);
}
