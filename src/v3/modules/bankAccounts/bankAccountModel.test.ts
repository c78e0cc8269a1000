import type { BankAccount } from '@/store/slices/bankAccounts';
import {
  bankAccountDetailRows,
  createBankAccountRequest,
  type FieldName,
  getAccountTypes,
  getFieldsByCountry,
  getInputType,
  isComplete,
} from './bankAccountModel';

const owner = { first_name: 'Ana', last_name: 'Suárez', id_number: '28346378' };

const fill = (country: string, typed: Partial<Record<FieldName, string>>) =>
  Object.fromEntries(
    getFieldsByCountry(country).flatMap((field) => {
      const text = typed[field.field];
      return text === undefined ? [] : [[field.field, field.parse(text)]];
    }),
  );

test.each([
  ['AR', 'owner_id_number', '2728346378', '2728346378', 'Error'],
  ['AR', 'owner_id_number', '27-28346378-9', '27283463789', 'Success'],
  ['AR', 'cbu', '0'.repeat(21), '0'.repeat(21), 'Error'],
  // An IBAN can have 22 digits too, but it begins with letters.
  ['AR', 'cbu', 'ES9121000418450200051332', 'ES9121000418450200051332', 'Error'],
  ['AR', 'cbu', `O${'0'.repeat(21)}`, `O${'0'.repeat(21)}`, 'Error'],
  ['BR', 'agencia', '123', '12-3', 'Error'],
  ['BR', 'agencia', '1234', '123-4', 'Success'],
  ['BR', 'agencia', '', '-', 'Default'],
  ['BR', 'agencia', '123456', '12345-6', 'Error'],
  ['BR', 'bank_account_number', '123-', '12-3', 'Error'],
  ['CO', 'bank_account_number', '1234', '123-4', 'Success'],
  ['CO', 'bank_account_number', '', '-', 'Error'],
  ['UY', 'bank_account_number', '1234', '1234', 'Error'],
  ['UY', 'bank_account_number', '000992997-00002', '00099299700002', 'Success'],
  ['MX', 'bank_account_number', '032 180 00011835971 9', '032180000118359719', 'Success'],
  ['MX', 'bank_account_number', '1234', '1234', 'Error'],
  // Without its surplus digits, a number would be another account.
  ['UY', 'bank_account_number', '1'.repeat(15), '1'.repeat(15), 'Error'],
  ['MX', 'bank_account_number', '1'.repeat(21), '1'.repeat(21), 'Error'],
  ['CO', 'bank_account_number', '1'.repeat(13), `${'1'.repeat(12)}-1`, 'Error'],
])('%s: the field %s turns "%s" into "%s" (%s)', (country, name, typed, written, state) => {
  const field = getFieldsByCountry(country).find((candidate) => candidate.field === name);
  if (!field) throw new Error('no such field');
  expect(field.parse(typed)).toBe(written);
  expect(getInputType(field, written)).toBe(state);
});

test('a full field ignores a further digit, but keeps a longer pasted number whole', () => {
  const cbu = getFieldsByCountry('AR').find(({ field }) => field === 'cbu');
  const full = '1'.repeat(22);
  expect(cbu?.parse(`${full}2`, full)).toBe(full);
  expect(cbu?.parse(`${full}23`)).toBe(`${full}23`);
  expect(cbu?.parse(`${full}2`, `${full}23`)).toBe(`${full}2`);
  expect(cbu?.isValid(`${full}2`)).toBe(false);
  // Colombian account numbers vary in length, so no digit is dropped: the shorter number would be another
  // account.
  const account = getFieldsByCountry('CO').find(({ field }) => field === 'bank_account_number');
  expect(account?.parse('13123401056-78', '13123401056-7')).toBe('131234010567-8');
});

test.each([
  [
    'AR',
    {
      owner_id_number: '27283463789',
      bank_name: ' Plata ',
      bank_account_type: 'ahorro',
      cbu: '1'.repeat(22),
    },
    {
      owner_name: 'Ana Suárez',
      owner_id_type: 'DNI',
      owner_id_number: '27283463789',
      bank_name: 'Plata',
      cbu: '1'.repeat(22),
    },
  ],
  [
    'BR',
    { bank_name: '801', bank_account_type: 'poupanca', agencia: '1234', bank_account_number: '1234' },
    { owner_id_type: 'CPF', owner_id_number: '28346378', agencia: '1234', bank_account_number: '123-4' },
  ],
])('builds the request for a bank account in %s', (country, typed, expected) => {
  const values = fill(country, typed);
  expect(isComplete(getFieldsByCountry(country), values)).toBe(true);
  expect(createBankAccountRequest({ ...owner, country }, values)).toMatchObject(expected);
});

test('sends the first name alone if there is no last name', () => {
  expect(createBankAccountRequest({ ...owner, last_name: null, country: 'MX' }, {}).owner_name).toBe('Ana');
});

test('the form is incomplete while a field is missing', () => {
  const values = fill('CO', { bank_name: '1907', bank_account_type: 'ahorro' });
  expect(isComplete(getFieldsByCountry('CO'), values)).toBe(false);
  expect(getAccountTypes('BR').map(({ value }) => value)).toEqual(['corriente', 'poupanca']);
});

test('labels a saved CUIT as CUIT, not as DNI', () => {
  const account = { owner_id_type: 'DNI', owner_id_number: '27283463789', cbu: '', owner_name: 'Ana' };
  const rows = bankAccountDetailRows({ ...account, bank_name: 'Plata' } as BankAccount, 'AR', (key) => key);
  expect(rows).toContainEqual({ icon: 'Hashtag', title: 'CUIT', value: '27-28346378-9' });
  expect(bankAccountDetailRows(account as BankAccount, 'UY', (key) => key)).toHaveLength(3);
});
