import type { TFunction } from 'i18next';
import type { CardPersonalData } from '@/store/slices/card';
import { COUNTRY_INPUTS, getFieldState } from '../address/addressModel';
import { getPersonalDataFields } from './personalDataModel';

const texts: Record<string, string> = { street: 'Street' };
const t = ((key: string) => texts[key] ?? key) as TFunction;

const brazilian: CardPersonalData = {
  motherName: 'Maria',
  birthday: '12/04/1990',
  phone: '+5511925263171',
  address: {
    street: 'Rua Sete',
    number: '12',
    complement: 'apto 3',
    city: 'Santos',
    state: 'BR.SP',
    postalCode: '01310100',
  },
};
const argentine: CardPersonalData = {
  ...brazilian,
  phone: '+5491155554444',
  address: {
    street: 'Mitre',
    number: '12',
    floor: '2',
    apartment: 'B',
    city: 'Salta',
    state: 'AR.SA',
    postalCode: '4400',
  },
};
const provinces = [
  { code: 'BR.SP', name: 'São Paulo' },
  { code: 'AR.SA', name: 'Salta' },
] as Parameters<typeof getPersonalDataFields>[1]['provinces'];

const wrongOf = (form: CardPersonalData, country: string) =>
  getPersonalDataFields(form, { country, provinces, t })
    .filter(({ value, isValidFormat }) => !isValidFormat(value))
    .map(({ key }) => key);

test.each<[string, CardPersonalData, string, string[]]>([
  ['complete data in Brazil', brazilian, 'BR', []],
  ['complete data in Argentina', { ...argentine, motherName: '' }, 'AR', []],
  ['a country without cards', { ...brazilian, phone: '' }, 'UY', []],
  ['a blank name', { ...brazilian, motherName: '  ' }, 'BR', ['motherName']],
  ["a date that doesn't exist", { ...brazilian, birthday: '31/02/1990' }, 'BR', ['birthday']],
  ["an area code that doesn't exist", { ...brazilian, phone: '+5520925263171' }, 'BR', ['phone']],
  ['a phone number of another country', { ...argentine, phone: '+59899123456' }, 'AR', ['phone']],
  [
    'an address without its city',
    { ...argentine, address: { ...argentine.address, city: undefined } },
    'AR',
    ['full_address'],
  ],
])('checks personal data for the card service: %s', (_what, form, country, wrong) => {
  expect(wrongOf(form, country)).toEqual(wrong);
});

test.each([
  ['BR', brazilian, 'Street Rua Sete Nº 12 apto 3, Santos, São Paulo, CEP 01310100'],
  ['AR', argentine, 'Street Mitre Nº 12 2-B, Salta, Salta, CP 4400'],
] as const)('writes an address in %s as one line', (country, form, line) => {
  const fields = getPersonalDataFields(form, { country, provinces, t });
  expect(fields.at(-1)?.valueShown).toBe(line);
});

test.each([
  ['street', 'x'.repeat(41), 'Success'],
  ['street', 'x'.repeat(42), 'Error'],
  ['street', ' x', 'Error'],
  ['number', '12b', 'Error'],
  ['street_2', '', 'Default'],
  ['city', '', 'Error'],
])('the Brazilian address field %s with the value "%s" is marked as %s', (name, value, state) => {
  const field = COUNTRY_INPUTS.BR.find((other) => other.name === name);
  expect(field && getFieldState(field, value)).toBe(state);
});
