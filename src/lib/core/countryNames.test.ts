import { listCountries } from './countryNames';

test('countries are named in the given language, or else in English', () => {
  const germany = ['es-AR', 'en', 'pt', 'fr'].map(
    (language) => listCountries(language).find(({ code }) => code === 'DE')?.name,
  );
  expect(germany).toEqual(['Alemania', 'Germany', 'Alemanha', 'Germany']);
});

test('no calling code includes an area code', () => {
  expect(listCountries('en').filter(({ callingCode }) => !/^\+\d{1,3}$/.test(callingCode))).toEqual([]);
});
