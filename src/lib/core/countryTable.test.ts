import { listCountries } from './countryTable';

test('countries have their names in the language of the application', () => {
  const germany = ['es-AR', 'en', 'pt', 'fr'].map(
    (language) => listCountries(language).find(({ code }) => code === 'DE')?.name,
  );
  expect(germany).toEqual(['Alemania', 'Germany', 'Alemanha', 'Germany']);
});

test('no calling code has digits of the numbers behind it', () => {
  expect(listCountries('en').filter(({ callingCode }) => !/^\+\d{1,3}$/.test(callingCode))).toEqual([]);
});
