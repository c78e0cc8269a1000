import { listCountries, withoutCallingCode } from './countryTable';

test.each([
  ['+59899123456', 'UY', '99123456'],
  ['+5491122334455', 'AR', '91122334455'],
  ['+59899123456', 'AR', '99123456'],
  ['+12425551234', null, '2425551234'],
  ['1122334455', 'AR', '1122334455'],
])('%s in %s is %s at home', (phone, country, national) => {
  expect(withoutCallingCode(phone, country)).toBe(national);
});

test('countries have their names in the language of the application', () => {
  const germany = ['es-AR', 'en', 'pt', 'fr'].map(
    (language) => listCountries(language).find(({ code }) => code === 'DE')?.name,
  );
  expect(germany).toEqual(['Alemania', 'Germany', 'Alemanha', 'Germany']);
});
