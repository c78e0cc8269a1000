import {
  findCountryByNumber,
  getPhoneCountries,
  isValidPhoneNumber,
  removeCallingCode,
  toAnyInternationalNumber,
  toInternationalNumber,
} from './phoneNumbers';

const countries = getPhoneCountries();
const countryOf = (code: string) => countries.find((country) => country.code === code) ?? countries[0];

const shapes: Record<string, [number: string, written: string[], wrong: string[]]> = {
  AR: [
    '+5491155551234',
    [
      '11 5555-1234',
      '011 5555-1234',
      '(011) 15-5555-1234',
      '9 11 5555 1234',
      '+54 9 11 5555-1234',
      '+54 11 5555-1234',
      '5491155551234',
      '\u0661\u0661 5555-1234',
    ],
    ['15 5555 1234', '5555-1234', '11 5555 123', '11 5555 12345', '+598 99 123 456'],
  ],
  BR: [
    '+5511987654321',
    ['(11) 98765-4321', '011 98765 4321', '+55 (11) 98765-4321', '5511987654321', '0055 11 987654321'],
    ['98765-4321', '(11) 3765-4321', '11 98765-432'],
  ],
  CO: ['+573001234567', ['300 123 4567', '+57 300 1234567', '573001234567'], ['601 123 4567', '300 123 456']],
  ES: ['+34612345678', ['612 34 56 78', '+34 612-345-678', '34612345678'], ['612 34 56', '612 34 56 7a']],
  MX: [
    '+525512345678',
    ['55 1234 5678', '+52 1 55 1234 5678', '+52 55 1234 5678', '525512345678'],
    ['1234 5678', '55 1234 567'],
  ],
  UY: [
    '+59899123456',
    ['099 123 456', '99123456', '+598 99 123 456', '+598 099 123 456', '59899123456'],
    ['99 123 45', '2901 2345', '+54 9 11 5555 1234', ''],
  ],
  US: ['+14155552671', ['(415) 555-2671', '1 415 555 2671', '+1 415 555 2671'], ['555-2671']],
  GB: ['+447911123456', ['07911 123456', '+44 (0)7911 123456'], ['7911 1234567']],
  FI: ['+358401234567', ['040 123 4567', '358 40 1234567'], ['1234']],
  CI: ['+2250707123456', ['07 07 12 34 56', '+225 07 07 12 34 56', '2250707123456'], ['07 12 34 56']],
  HU: ['+36201234567', ['06 20 123 4567', '20 123 4567', '+36 20 123 4567'], ['1234']],
  RU: ['+79123456789', ['8 (912) 345-67-89', '+7 912 345-67-89', '9123456789'], ['1234']],
};

test.each(Object.entries(shapes))('reads a phone number in %s however it is written', (code, shape) => {
  const [number, written, wrong] = shape;
  const country = countryOf(code);
  const read = (typed: string) => country && toInternationalNumber(country, typed);
  expect(written.map(read)).toEqual(written.map(() => number));
  expect(wrong.filter(read)).toEqual([]);
  expect(read(removeCallingCode(number, country))).toBe(number);
});

test.each([
  ['AR', '11 5555 123', '+549115555123'],
  ['AR', '+54 9 11 5555 123', '+549115555123'],
  ['UY', '2901 2345', '+59829012345'],
  ['UY', '598 2901 2345', '+59829012345'],
  ['UY', '598 99 123 4', undefined],
  ['AR', '54 11 5555 123', '+549115555123'],
  ['UY', '099 123 456', '+59899123456'],
  ['ES', '612 345', undefined],
  ['AR', '+598 99 123 456', undefined],
])('with an unknown form, a number in %s needs seven digits: %s', (code, typed, number) => {
  const country = countryOf(code);
  expect(country && toAnyInternationalNumber(country, typed)).toBe(number);
});

// 55 is Brazil's calling code and also one of its area codes.
test('keeps an area code that equals the calling code', () => {
  const country = countryOf('BR');
  expect(country && toInternationalNumber(country, '55 99876-5432')).toBe('+5555998765432');
});

test.each([
  ['+5491155551234', 'UY', 'AR'],
  ['+14155552671', 'US', 'US'],
  ['', 'UY', 'UY'],
])('the number "%s" with the expected country %s belongs to %s', (number, expected, code) => {
  expect(findCountryByNumber(countries, number, expected)?.code).toBe(code);
});

test('the validator of forms returns true or false', () => {
  expect([isValidPhoneNumber('11 5555-1234'), isValidPhoneNumber('')]).toEqual([true, false]);
});
