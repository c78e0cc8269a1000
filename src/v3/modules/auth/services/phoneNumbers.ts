import { type CountryRow, listCountries } from '@/lib/core/countryTable';

interface PhoneCountry extends CountryRow {
  /** Fewest and most digits after the calling code. */
  digits: readonly [number, number];
}

/** Where the exchange's customers have their phones: the Americas, Europe, and a few places more. */
const digitsIn: Readonly<Record<string, readonly [number, number]>> = {
  AD: [6, 6],
  AR: [10, 11],
  AT: [10, 13],
  AU: [9, 9],
  BE: [9, 9],
  BO: [8, 8],
  BR: [10, 11],
  CA: [10, 10],
  CH: [9, 9],
  CL: [9, 9],
  CN: [11, 11],
  CO: [10, 10],
  CR: [8, 8],
  CU: [8, 8],
  DE: [10, 11],
  DK: [8, 8],
  DO: [10, 10],
  EC: [9, 9],
  ES: [9, 9],
  FR: [9, 9],
  GB: [10, 10],
  GT: [8, 8],
  HN: [8, 8],
  IE: [9, 9],
  IL: [9, 9],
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
  US: [10, 10],
  UY: [8, 8],
  VE: [10, 10],
};

export const phoneCountries = (language?: string): PhoneCountry[] =>
  listCountries(language).flatMap((country) => {
    const digits = digitsIn[country.code];
    return digits ? [{ ...country, digits }] : [];
  });

/**
 * The international form of a number as people write it at home: with blanks, dashes, and the zero that is dialled
 * within the country. Nothing when it can't be a number there.
 */
export function internationalNumber(country: PhoneCountry, typed: string): string | undefined {
  const national = typed
    .replace(/[\s().-]/g, '')
    .replace(country.callingCode, '')
    .replace(/^0+/, '');
  const [min, max] = country.digits;
  const isNumber = /^\d+$/.test(national) && national.length >= min && national.length <= max;
  return isNumber ? country.callingCode + national : undefined;
}
