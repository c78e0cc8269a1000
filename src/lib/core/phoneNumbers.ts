import { type CountryRow, listCountries } from './countryTable';
import { latinDigits } from './strings';

export interface PhoneCountry extends CountryRow {
  /** Fewest and most digits of a mobile's number after the calling code. */
  digits: readonly [number, number];
}

const digitsIn: Readonly<Record<string, readonly [number, number]>> = {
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
const digitsElsewhere = [5, 10] as const;

/** How mobiles begin where the exchange's customers live: a fixed line gets no text message. */
const mobilesIn: Readonly<Record<string, RegExp>> = {
  AR: /^9(11|[23])/,
  BR: /^[1-9][1-9]9/,
  CO: /^3/,
  ES: /^[67]/,
  MX: /^[2-9]/,
  UY: /^9/,
};

/** Where none is dialled before a number, a zero in front is its own. */
const OWN_ZERO = /^(BF|BJ|CG|CI|TJ)$/;

/** What is dialled only at home, or only from abroad, made one form. */
const settle: Readonly<Record<string, (national: string) => string>> = {
  // "11 15 5555 1234" at home is "9 11 5555 1234" from abroad.
  AR: (national) => {
    const local = national.replace(/^9(?=\d{10})/, '');
    return `9${local.length === 12 ? local.replace(/^(11|[23]\d{2,3}?)15/, '$1') : local}`;
  },
  // "06 20 123 4567" at home.
  HU: (national) => national.replace(/^6(?=\d{9}$)/, ''),
  // Old address books have a 1 behind the calling code.
  MX: (national) => national.replace(/^1(?=\d{10}$)/, ''),
  // "8 912 345-67-89" at home.
  RU: (national) => national.replace(/^8(?=\d{10}$)/, ''),
};

export const phoneCountries = (language?: string): PhoneCountry[] =>
  listCountries(language).map((country) => ({
    ...country,
    digits: digitsIn[country.code] ?? digitsElsewhere,
  }));

type Country = Pick<PhoneCountry, 'code' | 'callingCode' | 'digits'>;

/**
 * The international form of a mobile's number as people write it: with blanks and dashes, with the zero that is
 * dialled at home, with or without the calling code. Nothing when it can't be a number of that country.
 */
export function internationalNumber(country: Country, typed: string): string | undefined {
  const { code, callingCode, digits } = country;
  const written = latinDigits(typed)
    .replace(/[^\p{L}\d+]/gu, '')
    .replace(/^00/, '+');
  const isNational = (number: string) =>
    /^\d+$/.test(number) &&
    number.length >= digits[0] &&
    number.length <= digits[1] &&
    (mobilesIn[code]?.test(number) ?? true);

  const [plain, bare] = [callingCode, callingCode.slice(1)].map((prefix) =>
    written.startsWith(prefix) ? written.slice(prefix.length) : undefined,
  );
  // Without a plus the first digits may be the number's own: it is read as a national one first.
  const national = (written.startsWith('+') ? [plain] : [written, bare])
    .flatMap((number) =>
      number === undefined ? [] : OWN_ZERO.test(code) ? number : number.replace(/^0+/, ''),
    )
    .map((number) => settle[code]?.(number) ?? number)
    .find(isNational);
  return national && callingCode + national;
}

/** The country of an international number: the expected one if it can be, since some share a calling code. */
export function countryOfNumber<Entry extends Country>(
  countries: readonly Entry[],
  number: string,
  expected?: string | null,
): Entry | undefined {
  const home = countries.find(({ code }) => code === expected);
  const fitting = countries.filter((country) => internationalNumber(country, number) === number);
  return home && (fitting.includes(home) || fitting.length === 0) ? home : fitting[0];
}

/** As it stands in a field beside the calling code. A number of another country keeps its own. */
export const nationalNumber = (number: string, country?: Pick<Country, 'callingCode'>): string =>
  country && number.startsWith(country.callingCode) ? number.slice(country.callingCode.length) : number;
