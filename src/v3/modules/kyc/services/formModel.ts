import { validateBirthdate, validateDate } from '@/lib/core/dates';
import { latinDigits } from '@/lib/core/digits';
import { composeValidators, requiredInput } from '@/lib/core/formValidators';
import { idNumberValidator } from '@/lib/core/identityNumbers';
import { cleanInput, cleanName } from '@/lib/core/strings';
import type { KycValidation } from '@/store/slices/validation';
import {
  ENABLE_ACTIVITIES_OTHERS_OCCUPATIONS,
  type InputDefinition,
  type InputTable,
  OCCUPATION_TYPES,
} from './inputTables';

type Translate = (key: string) => string;

export type Inputs = Readonly<Record<string, InputDefinition & { value?: string }>>;

export interface InputData extends InputDefinition {
  name: string;
  value?: string;
  /** Error message for the value. A form with an error can't be sent. */
  error?: string;
}

/** Creates a form from a table of fields, filled with the answers that the record already has. */
export function createInputs(table: InputTable, record: KycValidation = {}): Inputs {
  const inputs = Object.entries(table).map(([name, definition]) => {
    const answer = record[name];
    return [name, answer ? { ...definition, value: String(answer) } : { ...definition }] as const;
  });
  return Object.fromEntries(inputs);
}

export const withValue = (inputs: Inputs, name: string, value?: string): Inputs => ({
  ...inputs,
  [name]: { ...inputs[name], value },
});

/** Returns a list with the error message for the value, or an empty list if the value is valid. */
export function validateInput(
  { kind, optional }: InputDefinition,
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
      return composeValidators([validateDate(value, t('date_error'))]);
    default:
      return composeValidators([requiredInput(value, t('required_input_error'))]);
  }
}

/** Removes punctuation as in 12.345.678 or 0001/95, which documents print but the back end refuses. */
export const cleanDocumentNumber = (text: string) => cleanInput(text.toUpperCase()).replace(/[./\s-]/g, '');

/**
 * Returns the keyboard for a field. For a passport number it is the full keyboard (undefined), because
 * passports are the only documents in the list whose numbers contain letters.
 */
function getKeyboardType({ kind, keyboardType }: InputDefinition, { id_number_type }: Inputs) {
  const isPassportNumber = kind === 'document' && id_number_type?.value?.startsWith('PAS');
  return isPassportNumber ? undefined : keyboardType;
}

/**
 * Returns a form's fields with their current values and errors. `country` is needed only to validate document
 * numbers.
 */
export const getInputsData = (inputs: Inputs, t: Translate, country?: string | null): InputData[] =>
  Object.entries(inputs).map(([name, input]) => ({
    ...input,
    keyboardType: getKeyboardType(input, inputs),
    name,
    error: validateInput(input, input.value, t, country)[0],
  }));

export const hasErrors = (entries: readonly InputData[]): boolean => entries.some(({ error }) => error);

export const isDate = ({ kind }: InputDefinition): boolean => kind === 'date' || kind === 'birthday';

/**
 * Builds the request body for the personal data. Fields without a value are left out, and extra spaces are
 * removed, because names are compared with the document.
 */
export function getPersonalDataBody(inputs: Inputs): Record<string, string> {
  const filledFields = Object.entries(inputs).flatMap(([name, { value, ...definition }]) => {
    if (value === undefined) return [];
    const cleanedValue = isDate(definition) ? value.replace(/\s/g, '') : cleanName(value);
    return [[name, cleanedValue] as const];
  });
  return Object.fromEntries(filledFields);
}

/** Returns the value of each field. Emptied fields are included, because they replace earlier answers. */
export const getValues = (inputs: Inputs): Record<string, string | null> =>
  Object.fromEntries(Object.entries(inputs).map(([name, { value }]) => [name, value ?? null]));

export const getAddressBody = (inputs: Inputs): Record<string, string | undefined> =>
  Object.fromEntries(
    Object.entries(inputs).map(([name, { value }]) => [name, value && latinDigits(cleanName(value))]),
  );

/** Whether the selected occupation also needs a field of work. */
export const needsFieldOfWork = (inputs: Inputs): boolean =>
  ENABLE_ACTIVITIES_OTHERS_OCCUPATIONS.includes(inputs[OCCUPATION_TYPES.ACTIVITIES]?.value ?? '');

/** Sets a value in the occupation form, and clears the field of work if the occupation doesn't need one. */
export function withOccupation(inputs: Inputs, name: string, value: string): Inputs {
  const updated = withValue(inputs, name, value);
  if (needsFieldOfWork(updated)) return updated;
  const fieldOfWorkKeys = Object.keys(updated).filter((key) => updated[key]?.isFieldOfWork);
  return fieldOfWorkKeys.reduce((result, key) => withValue(result, key, undefined), updated);
}

/** Returns the fields that must be valid before the occupation can be sent. */
export const getInputsErrorData = (entries: readonly InputData[], othersEnabled: boolean) =>
  entries.filter(({ isFieldOfWork }) => othersEnabled || !isFieldOfWork);

export const normalizeData = (inputs: Inputs, othersEnabled: boolean) =>
  Object.fromEntries(
    Object.entries(inputs).map(([name, { value, isFieldOfWork }]) => [
      name,
      isFieldOfWork && !othersEnabled ? null : value,
    ]),
  );
