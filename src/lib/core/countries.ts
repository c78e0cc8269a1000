import type { country } from '@zelto/core-library';

export type CountryCode = country.CountryCode;

/** Locale of the texts for customers who use the application in Spanish. */
export type SpanishLocale = 'es' | 'es-AR' | 'es-CO' | 'es-ES' | 'es-MX';

export interface NumberStyle {
  thousandSeparator: string;
  decimalSeparator: string;
  /** Symbol of the country's money. */
  currencyMoney: string;
  /** Locale tag for dates. */
  dateTimeFormat: string;
  /** Locale tag for the amounts of the core library. */
  locale: string;
}

export interface Country {
  /** Name of the document that identifies the owner of a bank account. */
  document: string;
  /** Label of the document's number in the personal data. */
  documentLabelKey: string;
  /**
   * Whether a sale is paid out at once, for example to a bank account, and not kept as a balance in the country's
   * money. Buying and selling then have screens of their own.
   */
  isGlobal: boolean;
  spanish: SpanishLocale;
  numbers: NumberStyle;
  /**
   * How mobile numbers begin after the calling code. Landlines are refused, since they get no text messages, but
   * those of Argentina and Mexico can't be told from mobile numbers.
   */
  mobile: RegExp;
  /** Paths of web pages. Some countries use Argentina's. */
  pages: {
    /** Terms that customers accept when they sign up. */
    signUpTerms: string;
    /** Terms that the profile opens. */
    accountTerms: string;
    /** End of the addresses of the legal pages: "ar" in `terms-ar` and `privacy-ar`. */
    legal: string;
    /** Privacy policy of payments to UMA addresses. Empty: the start page of the legal site. */
    umaPrivacy: string;
  };
}

const argentineNumbers: NumberStyle = {
  thousandSeparator: '.',
  decimalSeparator: ',',
  currencyMoney: '$',
  dateTimeFormat: 'es-AR',
  locale: 'es-AR',
};
const argentinePages = { signUpTerms: 'ar/terms', accountTerms: 'ar/terminos', legal: 'ar', umaPrivacy: '' };

/** What differs between the countries in which customers can have an account. */
export const countries: Readonly<Record<CountryCode, Country>> = {
  AR: {
    document: 'DNI',
    documentLabelKey: 'DNI',
    isGlobal: false,
    spanish: 'es-AR',
    numbers: argentineNumbers,
    mobile: /^9(11|[23])/,
    pages: { ...argentinePages, umaPrivacy: '/ar/privacy' },
  },
  MX: {
    document: 'CURP',
    documentLabelKey: 'CURP',
    isGlobal: true,
    spanish: 'es-MX',
    numbers: {
      thousandSeparator: ',',
      decimalSeparator: '.',
      currencyMoney: '$',
      dateTimeFormat: 'es-MX',
      locale: 'es-MX',
    },
    mobile: /^[2-9]/,
    pages: { signUpTerms: 'mx/terms', accountTerms: 'mx/terminos', legal: 'mx', umaPrivacy: '' },
  },
  BR: {
    document: 'CPF',
    documentLabelKey: 'CPF',
    isGlobal: false,
    spanish: 'es',
    numbers: { ...argentineNumbers, currencyMoney: 'R$', dateTimeFormat: 'pt-BR', locale: 'pt-BR' },
    mobile: /^[1-9][1-9]9/,
    pages: { signUpTerms: 'br/terms', accountTerms: 'br/termos', legal: 'br', umaPrivacy: '/br/privacy' },
  },
  CO: {
    document: 'CC',
    documentLabelKey: 'ID',
    isGlobal: false,
    spanish: 'es-CO',
    numbers: { ...argentineNumbers, locale: 'es-CO' },
    mobile: /^3/,
    pages: {
      signUpTerms: 'co/terms',
      accountTerms: 'co/terms',
      legal: 'ar',
      umaPrivacy: '/co/autorizacion-de-tratamiento-de-datos-personales',
    },
  },
  UY: {
    document: 'CI',
    documentLabelKey: 'personal_data_document_id_uy',
    isGlobal: true,
    spanish: 'es',
    numbers: { ...argentineNumbers, locale: 'es-UY' },
    mobile: /^9/,
    pages: { ...argentinePages, accountTerms: 'uy/terms' },
  },
  ES: {
    document: 'DNI/NIE',
    documentLabelKey: 'ID',
    isGlobal: true,
    spanish: 'es-ES',
    numbers: { ...argentineNumbers, currencyMoney: '€', locale: 'es-ES' },
    mobile: /^[67]/,
    pages: argentinePages,
  },
};

export const accountCountries = Object.keys(countries) as CountryCode[];

const countryByCode: Readonly<Partial<Record<string, Country>>> = countries;

/** Returns undefined if customers can't have an account in the country. */
export const findCountry = (code: string | null | undefined): Country | undefined =>
  countryByCode[code ?? ''];

/** Visitors from countries without accounts get Argentina's terms and number format. */
export const defaultCountry = countries.AR;

/**
 * Customers can't have an account in Chile. But on a phone from Chile, numbers have its format until the customer
 * has chosen a country, and `GLOBAL` lists it. If Chile is added to `countries`, remove this constant and its uses.
 */
export const chileWithoutAccounts: Exclude<'CL', CountryCode> = 'CL';

export const countryCodes = {
  ARGENTINA: 'AR',
  BRAZIL: 'BR',
  MEXICO: 'MX',
  COLOMBIA: 'CO',
  URUGUAY: 'UY',
  CHILE: 'CL',
  SPAIN: 'ES',
} as const;

const { ARGENTINA, BRAZIL, MEXICO, COLOMBIA, URUGUAY } = countryCodes;

export const countryLists = {
  // The application doesn't read the next two lists, so a new country needs no entry in them.
  AVAILABLE_COUNTRIES: [ARGENTINA, MEXICO, BRAZIL, COLOMBIA, URUGUAY],
  VALIDATION_COUNTRIES: [BRAZIL, MEXICO, ARGENTINA, COLOMBIA, URUGUAY],
  /** Countries in which a sale is paid out at once, see `isGlobal`. */
  GLOBAL: [...accountCountries.filter((code) => countries[code].isGlobal), chileWithoutAccounts],
  ZELTO_EARN_COUNTRIES: [BRAZIL],
  ALL_COUNTRIES: 'ALL_COUNTRIES',
  AR_LOCALIZATION: 'ar',
  US_LOCALIZATION: 'us',
} as const;
