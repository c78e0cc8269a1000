import type { CountryCode } from '@/lib/core/countries';
import { validationConstants } from '@/store/constants/validationConstants';

const { OCCUPATION_INCOME, OCCUPATION_ACTIVITIES, PERSONAL_ACTIVITIES_OTHERS } = validationConstants;

/** Spain has no forms, because its identity check runs on a web page. */
export type FormCountry = Exclude<CountryCode, 'ES'>;

/** A field of a form. Defines how the field is rendered, validated and sent. */
export interface InputDefinition {
  /** Type of the value. Plain text if undefined. */
  kind?: 'document' | 'date' | 'birthday' | 'country';
  /** The list from which the value is chosen. */
  list?: ValidationList | OccupationList;
  /** May stay empty. */
  optional?: true;
  /** Needed only for occupations with a field of work, see `ENABLE_ACTIVITIES_OTHERS_OCCUPATIONS`. */
  isFieldOfWork?: true;
  /** Translation key; without one the field's name is the key. */
  labelKey?: string;
  keyboardType?: 'number-pad';
  /** Every country can be chosen, not only those that the exchange serves. */
  allCountries?: boolean;
}

type ValidationList = 'gender' | 'idTypes' | 'maritalOptions' | 'provinces' | 'cities' | 'addressTypes';
/** The back end's names of the lists. */
type OccupationList =
  typeof OCCUPATION_INCOME | typeof OCCUPATION_ACTIVITIES | typeof PERSONAL_ACTIVITIES_OTHERS;

/** Fields of a form in display order. Their keys are the names in the request. */
export type InputTable = Readonly<Record<string, InputDefinition>>;

const numberPad = { keyboardType: 'number-pad' } as const;
const documentNumber = { kind: 'document' } as const;
const birthday = { labelKey: 'birthday', kind: 'birthday', ...numberPad } as const;
const nameFields = { first_name: { labelKey: 'first_name' }, last_name: { labelKey: 'last_name' } };
const nationality = { labelKey: 'nationality', kind: 'country' } as const;
const gender = { labelKey: 'gender', list: 'gender' } as const;
const marital_status = { labelKey: 'marital_status', list: 'maritalOptions' } as const;

export const INPUT_BY_SCHEMA = {
  AR: {
    ...nameFields,
    id_number: { labelKey: 'DNI', ...documentNumber, ...numberPad },
    birthday,
    gender,
    marital_status,
    nationality,
  },
  BR: {
    ...nameFields,
    id_number: { labelKey: 'CPF', ...documentNumber, ...numberPad },
    birthday,
    gender,
    nationality,
  },
  MX: {
    ...nameFields,
    id_number: { labelKey: 'CURP', ...documentNumber },
    birthday,
    birthday_place: { labelKey: 'birthday_place', kind: 'country', allCountries: true },
    nationality: { ...nationality, allCountries: true },
  },
  CO: {
    ...nameFields,
    birthday,
    nationality,
    id_number_type: { labelKey: 'id_number_type', list: 'idTypes' },
    id_number: { labelKey: 'kyc_identification_number', ...documentNumber, ...numberPad },
    date_of_issue: { labelKey: 'date_of_issue', kind: 'date', ...numberPad },
  },
  UY: {
    first_name: { labelKey: 'validation_persona_data_names' },
    last_name: { labelKey: 'validation_persona_data_last_names' },
    id_number: { labelKey: 'validation_persona_data_document', ...documentNumber, ...numberPad },
    marital_status,
    birthday,
    nationality,
  },
} satisfies Record<FormCountry, InputTable>;

const addressFields = {
  address_number: { labelKey: 'address_number', ...numberPad },
  state: { labelKey: 'state', list: 'provinces' },
  city: { labelKey: 'city' },
  address: { labelKey: 'address' },
} as const;
const fullAddressFields = {
  ...addressFields,
  postal_code: { labelKey: 'postal_code', ...numberPad },
  address_flat: { labelKey: 'address_flat', optional: true },
} as const;
const district = { labelKey: 'district' };

export const INPUT_ADDRESS_BY_SCHEMA = {
  AR: fullAddressFields,
  BR: { ...fullAddressFields, district },
  UY: {
    ...fullAddressFields,
    state: { labelKey: 'validation_address_departamento_uruguay', list: 'provinces' },
    address: { labelKey: 'validation_address_calle_uruguay' },
    address_flat: { labelKey: 'validation_address_piso_uruguay', optional: true },
  },
  CO: {
    ...addressFields,
    city: { labelKey: 'city', list: 'cities' },
    address_type: { labelKey: 'address_type', list: 'addressTypes' },
    district,
  },
  MX: { ...fullAddressFields, district },
} satisfies Record<FormCountry, InputTable>;

const OCCUPATION_SCREEN = {
  NET_INCOME: 'net_income',
  ACTIVITIES: 'personal_activity',
  ACTIVITIES_OTHERS: 'personal_activity_other',
} as const;
export const OCCUPATION_TYPES = OCCUPATION_SCREEN;

const { NET_INCOME, ACTIVITIES, ACTIVITIES_OTHERS } = OCCUPATION_TYPES;

const occupationFields = {
  [NET_INCOME]: { labelKey: 'kyc_annual_income', list: OCCUPATION_INCOME },
  [ACTIVITIES]: { labelKey: 'kyc_profession', list: OCCUPATION_ACTIVITIES },
  [ACTIVITIES_OTHERS]: { labelKey: 'kyc_activity', list: PERSONAL_ACTIVITIES_OTHERS, isFieldOfWork: true },
} as const;

export const INPUT_OCCUPATION_BY_SCHEMA = {
  AR: occupationFields,
  BR: occupationFields,
  UY: occupationFields,
  CO: occupationFields,
  MX: occupationFields,
} satisfies Record<FormCountry, InputTable>;

/** Occupations, such as employee, for which the customer also chooses a field of work. */
export const ENABLE_ACTIVITIES_OTHERS_OCCUPATIONS: readonly string[] = Object.values({
  AR: ['AR.3', 'AR.4'],
  MX: ['MX.1'],
  CO: ['CO.3'],
  BR: ['BR.3', 'BR.4'],
  UY: ['UY.1', 'UY.2'],
} satisfies Record<FormCountry, string[]>).flat();

/** Countries in which customers declare under oath that their personal data is true. */
export const ENABLED_TERMS_AND_CONDITIONS_BY_COUNTRY: Readonly<Partial<Record<string, boolean>>> = {
  MX: true,
};
