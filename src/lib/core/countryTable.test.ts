import { listCountries } from './countryTable';

test('countries have their names in the language of the application', () => {
  const germany = ['es-AR', 'en', 'pt', 'fr'].map(
    (language) => listCountries(language).find(({ code }) => code === 'DE')?.name,
  );
  expect(germany).toEqual(['Alemania', 'Germany', 'Alemanha', 'Germany']);
});
