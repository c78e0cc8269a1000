import dayjs from 'dayjs';
import {
  createInputs,
  getAddressBody,
  getInputsData,
  getInputsErrorData,
  getPersonalDataBody,
  hasErrors,
  needsFieldOfWork,
  normalizeData,
  validateInput,
  withOccupation,
  withValue,
} from './formModel';
import { INPUT_ADDRESS_BY_SCHEMA, INPUT_BY_SCHEMA, INPUT_OCCUPATION_BY_SCHEMA } from './inputTables';

const t = (key: string) => key;
const yearsAgo = (years: number, months: number) =>
  dayjs().subtract(years, 'year').add(months, 'month').format('DD/MM/YYYY');

test.each([
  ['AR', 'document', '3012345', undefined],
  ['AR', 'document', '30.123.456', 'id_number_error'],
  ['BR', 'document', '529.982.247-25', undefined],
  ['UY', 'document', '1234567', 'id_number_error'],
  ['CO', 'document', '12345', 'id_number_error'],
  ['ES', 'document', '', undefined],
  ['AR', 'birthday', '01 / 02 / 1990', undefined],
  ['AR', 'birthday', '1/2/2000', 'date_error'],
  ['AR', 'birthday', yearsAgo(18, -1), undefined],
  ['AR', 'birthday', yearsAgo(18, 1), 'must_be_older_than_18'],
  ['CO', 'date', '31/02/2020', 'date_error'],
  ['AR', undefined, '', 'required_input_error'],
  ['AR', undefined, ' ', undefined],
] as const)('%s: a %s field with "%s" has the error %s', (country, kind, value, error) => {
  expect(validateInput({ kind }, value, t, country)[0]).toBe(error);
});

test("doesn't carry values over from one form to the next", () => {
  const first = withValue(
    createInputs(INPUT_BY_SCHEMA.AR, { first_name: 'Ana', last_name: null }),
    'gender',
    'F',
  );
  expect(first.first_name).toEqual({ labelKey: 'first_name', value: 'Ana' });
  expect(first.last_name).toEqual({ labelKey: 'last_name' });
  expect(Object.values(createInputs(INPUT_BY_SCHEMA.AR)).some(({ value }) => value)).toBe(false);
});

test('sends dates without spaces, names without extra spaces, and no empty fields', () => {
  const inputs = createInputs(INPUT_BY_SCHEMA.BR, { first_name: ' Ana  Luz ', birthday: '01 / 02 / 1990' });
  expect(getPersonalDataBody(inputs)).toEqual({ first_name: 'Ana Luz', birthday: '01/02/1990' });
});

test('requires every field of an address except the flat', () => {
  const record = {
    address: 'Rua A',
    address_number: '1',
    state: 'BR.SP',
    city: 'São Paulo',
    postal_code: '1',
  };
  const inputs = createInputs(INPUT_ADDRESS_BY_SCHEMA.BR, record);
  const wrong = getInputsData(inputs, t).filter(({ error }) => error);
  expect(wrong.map(({ name }) => name)).toEqual(['district']);
  expect(getAddressBody(inputs)).toMatchObject({ ...record, address_flat: undefined });
});

test('sends the numbers of an address in the digits 0–9, whatever digits were typed', () => {
  const inputs = createInputs(INPUT_ADDRESS_BY_SCHEMA.BR, { address_number: '\u0661\u0662' });
  expect(getAddressBody(inputs).address_number).toBe('12');
});

test('requires the field of work only for occupations that have one, and clears it for others', () => {
  const canSend = (inputs: ReturnType<typeof createInputs>) =>
    !hasErrors(getInputsErrorData(getInputsData(inputs, t), needsFieldOfWork(inputs)));
  const begun = createInputs(INPUT_OCCUPATION_BY_SCHEMA.AR, {
    net_income: 'AR.1',
    personal_activity: 'AR.3',
  });
  expect(canSend(begun)).toBe(false);
  const employed = withOccupation(begun, 'personal_activity_other', 'HEALTH');
  expect(canSend(employed)).toBe(true);
  expect(normalizeData(employed, true).personal_activity_other).toBe('HEALTH');

  const retired = withOccupation(employed, 'personal_activity', 'AR.5');
  expect(canSend(retired)).toBe(true);
  expect(normalizeData(retired, needsFieldOfWork(retired)).personal_activity_other).toBeNull();
  expect(withOccupation(retired, 'personal_activity', 'AR.4').personal_activity_other?.value).toBeUndefined();
});

test('asks for and sends a field that is added to the table', () => {
  const inputs = createInputs({ ...INPUT_OCCUPATION_BY_SCHEMA.AR, employer: {} }, { net_income: 'AR.1' });
  const asked = getInputsErrorData(getInputsData(inputs, t), false).map(({ name }) => name);
  expect(asked).toEqual(['net_income', 'personal_activity', 'employer']);
  expect(normalizeData(withValue(inputs, 'employer', 'Acme'), false).employer).toBe('Acme');
});

test("offers a keyboard with letters for a Colombian customer's passport", () => {
  const keyboardFor = (type: string) => {
    const inputs = withValue(createInputs(INPUT_BY_SCHEMA.CO), 'id_number_type', type);
    return getInputsData(inputs, t, 'CO').find(({ name }) => name === 'id_number')?.keyboardType;
  };
  expect([keyboardFor('CC'), keyboardFor('PASSPORT')]).toEqual(['number-pad', undefined]);
});
