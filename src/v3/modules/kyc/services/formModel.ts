import { cleanName, cleanTyped } from '@/lib/core/strings';
import {
  composeValidators,
  idNumberValidator,
  requiredInput,
  validateBirthdate,
  validatePastDate,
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

/** What is wrong with a value, the most telling first. */
export function validateInput(
  { kind, optional }: InputRecord,
  value: string | undefined,
  t: Translate,
  country?: string | null,
): string[] {
  if (optional) return [];
  switch (kind) {
    case 'document':
      return composeValidators([idNumberValidator(country, value, t('id_number_error'))]);
    case 'birthday':
      return composeValidators([validateBirthdate(value, t('must_be_older_than_18'), t('date_error'))]);
    case 'date':
      return composeValidators([validatePastDate(value, t('date_error'))]);
    default:
      return composeValidators([requiredInput(value, t('required_input_error'))]);
  }
}

/** Documents print their numbers with marks, as in 12.345.678 or 0001/95, which the back end doesn't take. */
export const documentNumber = (typed: string) => cleanTyped(typed.toUpperCase()).replace(/[./\s-]/g, '');

/** Of the documents that can be chosen, passports alone have letters. */
const keyboardOf = ({ kind, keyboardType }: InputRecord, { id_number_type }: Inputs) =>
  kind === 'document' && id_number_type?.value?.startsWith('PAS') ? undefined : keyboardType;

/** The fields of a form as they stand. Only documents differ from country to country. */
export const getInputsData = (inputs: Inputs, t: Translate, country?: string | null): InputData[] =>
  Object.entries(inputs).map(([name, input]) => ({
    ...input,
    keyboardType: keyboardOf(input, inputs),
    name,
    error: validateInput(input, input.value, t, country)[0],
  }));

export const hasErrors = (entries: readonly InputData[]): boolean => entries.some(({ error }) => error);

export const isDate = ({ kind }: InputRecord): boolean => kind === 'date' || kind === 'birthday';

/** A field without a value is left out. Names are compared with documents: no blank too many. */
export function personalDataBody(inputs: Inputs): Record<string, string> {
  const filled = Object.entries(inputs).flatMap(([name, { value, ...input }]) =>
    value === undefined ? [] : [[name, isDate(input) ? value.replace(/\s/g, '') : cleanName(value)] as const],
  );
  return Object.fromEntries(filled);
}

/** An emptied field counts too: it stands for what was answered before. */
export const valuesOf = (inputs: Inputs): Record<string, string | null> =>
  Object.fromEntries(Object.entries(inputs).map(([name, { value }]) => [name, value ?? null]));

export const addressBody = (inputs: Inputs): Record<string, string | undefined> =>
  Object.fromEntries(Object.entries(inputs).map(([name, { value }]) => [name, value && cleanName(value)]));

/** The chosen occupation asks for the field in which the customer works. */
export const asksOtherActivity = (inputs: Inputs): boolean =>
  ENABLE_ACTIVITIES_OTHERS_OCCUPATIONS.includes(inputs[OCCUPATION_TYPES.ACTIVITIES]?.value ?? '');

/** A choice of the occupation form. The field of work belongs to the occupation that asked for it. */
export function withOccupation(inputs: Inputs, name: string, value: string): Inputs {
  const chosen = withValue(inputs, name, value);
  if (asksOtherActivity(chosen)) return chosen;
  const others = Object.keys(chosen).filter((key) => chosen[key]?.ofWorkers);
  return others.reduce((rest, key) => withValue(rest, key, undefined), chosen);
}

/** The fields that have to be right before the occupation can be sent. */
export const getInputsErrorData = (entries: readonly InputData[], othersEnabled: boolean) =>
  entries.filter(({ ofWorkers }) => othersEnabled || !ofWorkers);

export const normalizeData = (inputs: Inputs, othersEnabled: boolean) =>
  Object.fromEntries(
    Object.entries(inputs).map(([name, { value, ofWorkers }]) => [
      name,
      ofWorkers && !othersEnabled ? null : value,
    ]),
  );
