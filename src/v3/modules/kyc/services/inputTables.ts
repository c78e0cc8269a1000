/** One field of a form. */
export interface InputRecord {
  /** Translation key; without one the field's name is the key. */
  label?: string;
  keyboardType?: 'number-pad';
  /** Of a nationality: every country can be chosen, not only those that the exchange serves. */
  allCountries?: boolean;
}

/** Fields by the names under which they are sent, in the order in which the form shows them. */
export type InputTable = Readonly<Record<string, InputRecord>>;

const digits = { keyboardType: 'number-pad' } as const;
const birthday = { label: 'birthday', ...digits };
const names = { first_name: { label: 'first_name' }, last_name: { label: 'last_name' } };
const nationality = { label: 'nationality' };
const gender = { label: 'gender' };
const marital_status = { label: 'marital_status' };

export const INPUT_BY_SCHEMA = {
  AR: { ...names, id_number: { label: 'DNI', ...digits }, birthday, gender, marital_status, nationality },
  BR: { ...names, id_number: { label: 'CPF', ...digits }, birthday, gender, nationality },
  MX: {
    ...names,
    id_number: { label: 'CURP' },
    birthday,
    birthday_place: { label: 'birthday_place' },
    nationality: { ...nationality, allCountries: true },
  },
  CO: {
    ...names,
    birthday,
    nationality,
    id_number_type: { label: 'id_number_type' },
    id_number: { label: 'kyc_identification_number', ...digits },
    date_of_issue: { label: 'date_of_issue', ...digits },
  },
  UY: {
    first_name: { label: 'validation_persona_data_names' },
    last_name: { label: 'validation_persona_data_last_names' },
    id_number: { label: 'validation_persona_data_document', ...digits },
    marital_status,
    birthday,
    nationality,
  },
} satisfies Record<string, InputTable>;

const place = {
  address_number: { label: 'address_number', ...digits },
  state: { label: 'state' },
  city: { label: 'city' },
  address: { label: 'address' },
};
const extendedPlace = {
  ...place,
  postal_code: { label: 'postal_code', ...digits },
  address_flat: { label: 'address_flat' },
};
const district = { label: 'district' };

export const INPUT_ADDRESS_BY_SCHEMA = {
  AR: extendedPlace,
  BR: { ...extendedPlace, district },
  UY: {
    ...extendedPlace,
    state: { label: 'validation_address_departamento_uruguay' },
    address: { label: 'validation_address_calle_uruguay' },
    address_flat: { label: 'validation_address_piso_uruguay' },
  },
  CO: { ...place, address_type: { label: 'address_type' }, district },
  MX: { ...extendedPlace, district },
} satisfies Record<string, InputTable>;

export const OCCUPATION_SCREEN = {
  NET_INCOME: 'net_income',
  ACTIVITIES: 'personal_activity',
  ACTIVITIES_OTHERS: 'personal_activity_other',
} as const;
export const OCCUPATION_TYPES = OCCUPATION_SCREEN;

const { NET_INCOME, ACTIVITIES, ACTIVITIES_OTHERS } = OCCUPATION_TYPES;

const occupation = {
  [NET_INCOME]: { label: 'kyc_annual_income' },
  [ACTIVITIES]: { label: 'kyc_profession' },
  [ACTIVITIES_OTHERS]: { label: 'kyc_activity' },
};

export const INPUT_OCCUPATION_BY_SCHEMA = {
  AR: occupation,
  BR: occupation,
  UY: occupation,
  CO: occupation,
  MX: occupation,
} satisfies Record<string, InputTable>;

/** Whoever works for money tells in which field. */
export const ENABLE_ACTIVITIES_OTHERS_OCCUPATIONS: readonly string[] = [
  'AR.3',
  'AR.4',
  'MX.1',
  'CO.3',
  'BR.3',
  'BR.4',
  'UY.1',
  'UY.2',
];

/** Where the personal data are declared under oath. */
export const ENABLED_TERMS_AND_CONDITIONS_BY_COUNTRY: Readonly<Record<string, boolean>> = { MX: true };
