import { countryCodes } from '@/lib/core/countries';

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

const idTypes = new Map([
  [countryCodes.ARGENTINA as string, 'DNI'],
  [countryCodes.BRAZIL, 'CPF'],
  [countryCodes.MEXICO, 'CURP'],
  // Colombian accounts have the country code "CO", not "COL", so they get the default, "ID".
  ['COL', 'CI'],
]);

/** The documents of the countries are in `countries.ts`. */
export const typeIDbyCountry = (country: string): string => idTypes.get(country) ?? 'ID';

export const CREDIT_IS_VALID_FOR_COUNTRY = (country: string) => country === countryCodes.ARGENTINA;
