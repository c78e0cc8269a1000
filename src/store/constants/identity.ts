import { countryCodes } from '@/lib/core/countries';
import type { Translate } from '@/lib/core/host';

/** Field names of the personal data, as the back end uses them in requests and errors. */
export const personalDataFields = {
  ACCOUNT_NUMBER: 'account_number',
  ADDRESS_PHOTO: 'address_photo',
  BIRTHDAY: 'birthday',
  CEP: 'cep',
  EMAIL: 'email',
  FIRST_NAME: 'first_name',
  GENDER: 'gender',
  ID_NUMBER: 'id_number',
  ID_PHOTO: 'id_photo',
  LAST_NAME: 'last_name',
  NATIONALITY: 'nationality',
  NET_INCOME: 'net_income',
  OWNER_ID_NUMBER: 'owner_id_number',
  OWNER_ID_TYPE: 'owner_id_type',
  OWNER_NAME: 'owner_name',
  PERSONAL_ACTIVITY: 'personal_activity',
  PHONE: 'phone',
  POSTAL_CODE: 'postal_code',
  STATE: 'state',
  OTP: 'otp',
  TWO_FACTOR: 'two_factor',
} as const;

export const identity = {
  // The application reads neither `ID_CARD` nor `JUMIO_COUNTRIES`, so a new country needs no entry in them.
  ID_CARD: { AR: 'DNI', BR: 'CPF/CNPJ', MX: 'CURP' },
  /** Translation key. */
  DI: 'personal_data_document_id_uy',
  CEP_DIGITS: 8,
  GENDER_MASCULINE: 'M',
  GENDER_FEMENINE: 'F',
  SCAN_ERROR: 'SCAN_ERROR',
  /** In milliseconds, despite the name. */
  AWAIT_SCAN_SECONDS: 10_000,
  PROVIDERS_VALIDATION: {
    /** The application's own camera screens. */
    KYC: 'KYC',
    JUMIO: 'JUMIO',
    ANY: 'ANY',
    VERIFF: 'VERIFF',
    METAMAP: 'METAMAP',
  },
  /** Country codes as the identity provider Jumio writes them. */
  JUMIO_COUNTRIES: { AR: 'ARG', BR: 'BRA', MX: 'MEX', CO: 'COL', UY: 'UY' },
} as const;

const idTypes = new Map([
  [countryCodes.ARGENTINA as string, 'DNI'],
  [countryCodes.BRAZIL, 'CPF'],
  [countryCodes.MEXICO, 'CURP'],
  // Colombian accounts have the country code "CO", not "COL", so they get the default, "ID".
  ['COL', 'CI'],
]);

/** Nothing calls this. The documents of the countries are in `countries.ts`. */
export const typeIDbyCountry = (country: string): string => idTypes.get(country) ?? 'ID';

export const GENDER_OPTIONS = (t: Translate) => [
  { label: t('masculine'), value: identity.GENDER_MASCULINE },
  { label: t('femenine'), value: identity.GENDER_FEMENINE },
];

export const CREDIT_IS_VALID_FOR_COUNTRY = (country: string) => country === countryCodes.ARGENTINA;
