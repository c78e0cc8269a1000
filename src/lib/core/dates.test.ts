import { validateBirthdate, validateDate } from './dates';

const error = 'fails';
const none = undefined;

test.each<[string, (value: string, error: string) => string | undefined, string, string]>([
  ['date', validateDate, '29/02/2024', '29/02/2023'],
  ['birthday', (value, fails) => validateBirthdate(value, fails, fails), '28 / 02 / 1990', '31 / 02 / 1990'],
  ['year of birth', (value, fails) => validateBirthdate(value, fails, fails), '01/01/1926', '01/01/1026'],
])('%s: accepts a valid value and refuses an invalid one', (_name, validate, good, bad) => {
  expect([validate(good, error), validate(bad, error)]).toEqual([none, error]);
});
