import {
  composeValidators,
  idNumberValidator,
  requiredInput,
  validateBirthdate,
  validateDate,
} from '@/lib/core/validators';
import type { KycValidation } from '@/store/slices/validation';
import {
  ENABLE_ACTIVITIES_OTHERS_OCCUPATIONS,
  type InputRecord,
  type InputTable,
  OCCUPATION_TYPES,
} from './inputTables';

type Translate = (key: string) => string;

export type Inputs = Readonly<Record<string, InputRecord & { value?: string }>>;

export interface InputData extends InputRecord {
  name: string;
  value?: string;
  /** What is wrong with the value; a form with an error can't be sent. */
  error?: string;
}

/** A form of its own: the fields of a table, with the answers that the record holds already. */
export function openInputs(table: InputTable, record: KycValidation = {}): Inputs {
  const withAnswer = ([name, input]: [string, InputRecord]) => {
    const answer = record[name];
    return [name, answer ? { ...input, value: String(answer) } : { ...input }] as const;
  };
  return Object.fromEntries(Object.entries(table).map(withAnswer));
}

export const withValue = (inputs: Inputs, name: string, value?: string): Inputs => ({
  ...inputs,
  [name]: { ...inputs[name], value },
});

type Validate = (name: string, value: string | undefined, t: Translate) => string[];

export const listInputs = (inputs: Inputs, validate: Validate, t: Translate): InputData[] =>
  Object.entries(inputs).map(([name, input]) => ({
    ...input,
    name,
    error: validate(name, input.value, t)[0],
  }));

export const hasErrors = (entries: readonly InputData[]): boolean => entries.some(({ error }) => error);

const required: Validate = (_name, value, t) =>
  composeValidators([requiredInput(value, t('required_input_error'))]);

export const validatePersonalData =
  (country?: string | null): Validate =>
  (name, value, t) => {
    switch (name) {
      case 'id_number':
        return composeValidators([idNumberValidator(country, value, t('id_number_error'))]);
      case 'birthday':
        return composeValidators([validateBirthdate(value, t('must_be_older_than_18'), t('date_error'))]);
      case 'date_of_issue':
        return composeValidators([validateDate(value, t('date_error'))]);
      default:
        return required(name, value, t);
    }
  };

/** Not every home has a flat. */
export const validateAddress: Validate = (name, value, t) =>
  name === 'address_flat' ? [] : required(name, value, t);

const WITHOUT_SPACES = ['birthday', 'date_of_issue'];

/** A field without a value is left out. */
export function personalDataBody(inputs: Inputs): Record<string, string> {
  const filled = Object.entries(inputs).flatMap(([name, { value }]) =>
    value === undefined
      ? []
      : [[name, WITHOUT_SPACES.includes(name) ? value.replace(/\s/g, '') : value.trimEnd()] as const],
  );
  return Object.fromEntries(filled);
}

export const addressBody = (inputs: Inputs): Record<string, string | undefined> =>
  Object.fromEntries(Object.entries(inputs).map(([name, { value }]) => [name, value]));

const { NET_INCOME, ACTIVITIES, ACTIVITIES_OTHERS } = OCCUPATION_TYPES;

/** The chosen occupation asks for the field in which the customer works. */
export const asksOtherActivity = (inputs: Inputs): boolean =>
  ENABLE_ACTIVITIES_OTHERS_OCCUPATIONS.includes(inputs[ACTIVITIES]?.value ?? '');

/** A choice of the occupation form. The field of work belongs to the occupation that asked for it. */
export function withOccupation(inputs: Inputs, name: string, value: string): Inputs {
  const chosen = withValue(inputs, name, value);
  return asksOtherActivity(chosen) ? chosen : withValue(chosen, ACTIVITIES_OTHERS, undefined);
}

export const validateInput = required;

export const getInputsData = (inputs: Inputs, t: Translate): InputData[] =>
  listInputs(inputs, validateInput, t);

/** The fields that have to be right before the occupation can be sent. */
export const getInputsErrorData = (entries: readonly InputData[], othersEnabled: boolean) =>
  othersEnabled ? entries : entries.slice(0, 2);

export const normalizeData = (inputs: Inputs, othersEnabled: boolean) => ({
  [NET_INCOME]: inputs[NET_INCOME]?.value,
  [ACTIVITIES]: inputs[ACTIVITIES]?.value,
  [ACTIVITIES_OTHERS]: othersEnabled ? inputs[ACTIVITIES_OTHERS]?.value : null,
});
