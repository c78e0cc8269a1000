import { hideEmail, isValidEmail } from './emails';

test.each([
  ['anamariap@mail.com', 'ana***ap@mail.com'],
  ['anamar@mail.com', 'ana*ar@mail.com'],
  ['ana@mail.com', 'a**@mail.com'],
  ['a@mail.com', 'a*@mail.com'],
])('%s is shown as %s', (email, hidden) => {
  expect(hideEmail(email)).toBe(hidden);
});

test('accepts only an address without spaces around it', () => {
  expect(['ana@mail.com', ' ana@mail.com', 'ana'].map(isValidEmail)).toEqual([true, false, false]);
});
