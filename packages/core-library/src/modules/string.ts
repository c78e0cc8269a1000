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

/** Signs that nobody sees, or that turn the direction of what follows. */
const UNSEEN = /[\u00AD\u061C\u200B\u200E\u200F\u202A-\u202E\u2060-\u2069\uFEFF]/g;

/** The zeros of Arabic, Persian, Hindi and Bengali keyboards, and the wide one of Chinese. */
const ZEROS = [0x660, 0x6f0, 0x966, 0x9e6, 0xff10];

/** Keyboards in other alphabets may write digits of their own, and some phones have no others for a number. */
export const latinDigits = (text: string): string =>
  text.replace(/\p{Nd}/gu, (digit) => {
    const code = digit.charCodeAt(0);
    const zero = ZEROS.find((first) => code >= first && code < first + 10);
    return zero ? String(code - zero) : digit;
  });

/** A typed or copied name without the blanks around it and the signs that copying takes along. Its digits are a part of it. */
export const cleanText = (text: string): string => text.replace(UNSEEN, '').trim();

/** The same for a number, an address or a code. */
export const cleanTyped = (text: string): string => latinDigits(cleanText(text));

const LONGEST_NAME = 120;
/** More accents than a letter has, some of them held together by joiners: they would cover the lines around the name. */
const PILED = /([\p{Mn}\p{Me}\p{Join_C}]{4})[\p{Mn}\p{Me}\p{Join_C}]+/gu;

/** A name that a stranger has written, fit to stand among our own texts: one line, of a bearable length. */
export const cleanName = (name: string | null | undefined): string =>
  cleanTyped(name ?? '')
    .replace(/[\p{Cc}\s]+/gu, ' ')
    .replace(PILED, '$1')
    .trim()
    .slice(0, LONGEST_NAME);

/** Deletes every occurrence of the text, or of each text of a list in turn. */
export function replaceAll(text: string, removal: string | readonly string[]): string {
  return [removal].flat().reduce((rest, removed) => rest.split(removed).join(''), text);
}

export function getDecimalPlaces(value: string | number, separator: string): number {
  return String(value).split(separator)[1]?.length ?? 0;
}

/** Groups the part before the first comma with points. */
export function numberWithThousandSeparator(value: string | number): string {
  const [whole = '', ...rest] = String(value).split(',');
  return [groupThousands(whole, '.'), ...rest].join(',');
}

const cardBrands = {
  amex: { mask: '#### ###### #####', groupEnds: [4, 11] },
  other: { mask: '#### #### #### ####', groupEnds: [4, 9, 14] },
};

function cardBrand(brand: string) {
  return brand === 'amex' ? cardBrands.amex : cardBrands.other;
}

export function cardMasks(brand: string): string {
  return cardBrand(brand).mask;
}

/** Hands a typed card number to the setter, with a blank after each full group. */
export function formatCardNumber(
  text: string,
  brand: string,
  setValue: (text: string) => void,
  previous: string,
): void {
  const { mask, groupEnds } = cardBrand(brand);
  const digits = replaceAll(text, ' ');
  if (text.length > mask.length || !/^\d*$/.test(digits)) return;
  const isDeletingBlank = digits === replaceAll(previous, ' ');
  setValue(groupEnds.includes(text.length) && !isDeletingBlank ? `${text} ` : text);
}
