import { validator } from '@zelto/core-library';
import { type CountryCode, findCountry } from './countries';
import { type CountryRow, listCountries } from './countryNames';
import { latinDigits } from './digits';

export interface PhoneCountry extends CountryRow {
  /** Minimum and maximum number of digits of a mobile number after the calling code. */
  digits: readonly [number, number];
}

type DigitRange = PhoneCountry['digits'];

const digitsByCountry: Readonly<Record<string, DigitRange> & Record<CountryCode, DigitRange>> = {
  AD: [6, 6],
  AR: [11, 11],
  AT: [10, 13],
  AU: [9, 9],
  BE: [9, 9],
  BF: [8, 8],
  BJ: [10, 10],
  BO: [8, 8],
  BR: [11, 11],
  CA: [10, 10],
  CG: [9, 9],
  CH: [9, 9],
  CI: [10, 10],
  CL: [9, 9],
  CN: [11, 11],
  CO: [10, 10],
  CR: [8, 8],
  CU: [8, 8],
  DE: [10, 11],
  DK: [8, 8],
  DO: [10, 10],
  EC: [9, 9],
  EE: [7, 8],
  ES: [9, 9],
  FR: [9, 9],
  GB: [10, 10],
  GT: [8, 8],
  HN: [8, 8],
  ID: [9, 12],
  IE: [9, 9],
  IL: [9, 9],
  IS: [7, 7],
  IT: [9, 10],
  JP: [10, 10],
  MX: [10, 10],
  NI: [8, 8],
  NL: [9, 9],
  NO: [8, 8],
  PA: [8, 8],
  PE: [9, 9],
  PL: [9, 9],
  PR: [10, 10],
  PT: [9, 9],
  PY: [9, 9],
  SE: [7, 9],
  SV: [8, 8],
  TJ: [9, 9],
  US: [10, 10],
  UY: [8, 8],
  VE: [10, 10],
};
const defaultDigits: DigitRange = [5, 10];

/** Countries where no zero is dialled before a number. A leading zero is part of the number there. */
const COUNTRIES_WITHOUT_TRUNK_ZERO = /^(BF|BJ|CG|CI|TJ)$/;

/**
 * Convert a national number to the form that is dialled from abroad. Some digits are dialled only within the
 * country, others only from abroad.
 */
const normalizers: Readonly<Record<string, (national: string) => string>> = {
  // "11 15 5555 1234" in Argentina is "9 11 5555 1234" from abroad.
  AR: (national) => {
    const local = national.replace(/^9/, '');
    return `9${local.length === 12 ? local.replace(/^(11|[23]\d{2,3}?)15/, '$1') : local}`;
  },
  // Within Hungary, 06 is dialled first: "06 20 123 4567".
  HU: (national) => national.replace(/^6(?=\d{9}$)/, ''),
  // In old address books, a 1 follows the calling code.
  MX: (national) => national.replace(/^1(?=\d{10}$)/, ''),
  // Within Russia, 8 is dialled first: "8 912 345-67-89".
  RU: (national) => national.replace(/^8(?=\d{10}$)/, ''),
};

export const getPhoneCountries = (language?: string): PhoneCountry[] =>
  listCountries(language).map((country) => ({
    ...country,
    digits: digitsByCountry[country.code] ?? defaultDigits,
  }));

type Country = Pick<PhoneCountry, 'code' | 'callingCode' | 'digits'>;

/**
 * Returns the international form of a typed mobile number, with or without spaces, hyphens, the calling code
 * and the zero that is dialled within the country. Undefined if it can't be a number of that country.
 */
export function toInternationalNumber(country: Country, typed: string): string | undefined {
  const { code, callingCode } = country;
  const national = getPossibleNationalNumbers(typed, callingCode)
    .map((candidate) => normalizeNationalNumber(candidate, code))
    .find((candidate) => isMobileNumber(candidate, country));
  return national && callingCode + national;
}

/**
 * Like `toInternationalNumber`, but also accepts other numbers with at least seven digits, because the lengths
 * in `digitsByCountry` may be incomplete.
 */
export function toAnyInternationalNumber(country: Country, typed: string): string | undefined {
  const { code, callingCode, digits } = country;
  const [whole = '', withoutCallingCode = whole] = getPossibleNationalNumbers(typed, callingCode);
  // If the whole number is too long, it probably begins with the calling code.
  const isTooLong = normalizeNationalNumber(whole, code).length > digits[1];
  const national = isTooLong ? withoutCallingCode : whole;
  const otherNumber = /^\d{7,}$/.test(national)
    ? callingCode + normalizeNationalNumber(national, code)
    : undefined;
  return toInternationalNumber(country, typed) ?? otherNumber;
}

function getPossibleNationalNumbers(typed: string, callingCode: string): string[] {
  const number = latinDigits(typed)
    .replace(/[^\p{L}\d+]/gu, '')
    .replace(/^00/, '+');
  if (number.startsWith('+')) {
    return number.startsWith(callingCode) ? [number.slice(callingCode.length)] : [];
  }
  // Without a plus sign, the number may begin with an area code that equals the calling code. So the whole
  // number is tried first, and the part after the calling code only if the whole doesn't fit.
  const callingCodeDigits = callingCode.slice(1);
  return number.startsWith(callingCodeDigits) ? [number, number.slice(callingCodeDigits.length)] : [number];
}

function normalizeNationalNumber(number: string, countryCode: string): string {
  const hasTrunkZero = !COUNTRIES_WITHOUT_TRUNK_ZERO.test(countryCode);
  const withoutTrunkZero = hasTrunkZero ? number.replace(/^0+/, '') : number;
  return normalizers[countryCode]?.(withoutTrunkZero) ?? withoutTrunkZero;
}

function isMobileNumber(number: string, { code, digits: [minDigits, maxDigits] }: Country): boolean {
  const hasOnlyDigits = /^\d+$/.test(number);
  const hasValidLength = number.length >= minDigits && number.length <= maxDigits;
  const hasMobilePrefix = findCountry(code)?.mobile.test(number) ?? true;
  return hasOnlyDigits && hasValidLength && hasMobilePrefix;
}

/**
 * Returns the country of an international number. Countries can share a calling code, so if several match,
 * the expected one is preferred. It is also returned if no country matches.
 */
export function findCountryByNumber<Entry extends Country>(
  countries: readonly Entry[],
  number: string,
  expected?: string | null,
): Entry | undefined {
  const expectedCountry = countries.find(({ code }) => code === expected);
  const matches = countries.filter((country) => toInternationalNumber(country, number) === number);
  if (matches.length === 0) return expectedCountry;
  return expectedCountry && matches.includes(expectedCountry) ? expectedCountry : matches[0];
}

/**
 * Returns the number without the country's calling code, which the phone field shows separately. A number of
 * another country keeps its calling code.
 */
export const removeCallingCode = (number: string, country?: Pick<Country, 'callingCode'>): string =>
  country && number.startsWith(country.callingCode) ? number.slice(country.callingCode.length) : number;

export function isValidPhoneNumber(text: string): boolean {
  return validator.validatePhoneNumber(text, 'invalid') === undefined;
}
