import {
  convertirSnakeCaseACamelCase,
  formatPrice,
  formatUrlDeppLinking,
  formatValueDecimal,
  formatVariationByValue,
  getCuitFormatted,
  getInitialsByName,
  getTycCode,
  hideEmail,
  isValidCpfOrCpnj,
  isValidEmail,
  isValidPhoneNumber,
  roundVariation,
} from './appHelpers';
import { sanitizeDustAmount, TransactionGateways } from './transactions';

test.each([
  [1234567.5, 'AR', true, '1.234.567,5 ARS'],
  [1234567.5, 'AR', false, '1234567,5 ARS'],
  [1234567.5, 'MX', true, '1,234,567.5 ARS'],
  [0.00000065, undefined, false, '0,00000065 ARS'],
])('writes the price %s in %s (fiat: %s) as %s', (value, country, isFiat, text) => {
  expect(formatPrice({ value, symbol: 'ARS', country, isFiat })).toBe(text);
});

test.each([
  [0.29, 2, 0.29],
  [1.999, 2, 1.99],
  [-1.5, 0, 1],
  // A network fee of 0.00001 at a rate of 0.05. JavaScript writes the product as 5e-7, which must not be read
  // as 5.
  [0.00001 * 0.05, 2, 0],
  [0.00000065, 8, 0.00000065],
  ['about 3.456', 2, 3.45],
  ['none', 2, 0],
  [undefined, 2, 0],
])('%s cut to %s decimals is %s', (value, decimals, cut) => {
  expect(formatValueDecimal(value, decimals)).toBe(cut);
});

test.each([
  ['1.005', 1.01],
  [-3.254, -3.25],
  ['0.004', 0],
  [-0.004, 0],
])('a change of %s percent is rounded to %d', (percent, told) => {
  expect(roundVariation(percent)).toBe(told);
});

test.each([
  ['anamariap@mail.com', 'ana***ap@mail.com'],
  ['anamar@mail.com', 'ana*ar@mail.com'],
  ['ana@mail.com', 'a**@mail.com'],
  ['a@mail.com', 'a*@mail.com'],
])('%s is shown as %s', (email, hidden) => {
  expect(hideEmail(email)).toBe(hidden);
});

test('formats changes, initials, tax numbers, link paths and codes of terms', () => {
  expect([0, 2.5, -1].map(formatVariationByValue)).toEqual(['0%', '+2.5%', '-1%']);
  expect(['Ana', 'Ana Maria Perez', ''].map(getInitialsByName)).toEqual(['A', 'AM', '']);
  expect(['20123456786', '2012'].map(getCuitFormatted)).toEqual(['20-12345678-6', '2012']);
  expect(['https://a.b/c#d/e', 'https://a.b', undefined].map(formatUrlDeppLinking)).toEqual(['d/e', '', '']);
  expect(getTycCode({ tycDataType: 'cvu' })).toBe('wallet_cvu_account_vad');
  expect(getTycCode({ tycDataType: 'cvu', country: 'BR' })).toBe('br_wallet_cvu_account_vad');
});

test('only keys change to camel case, at any depth', () => {
  const answer = { total_fiat: 'as_is', 'bank-transfer': [{ is_on: null }] };
  expect(convertirSnakeCaseACamelCase(answer)).toEqual({
    totalFiat: 'as_is',
    'bank-transfer': [{ isOn: null }],
  });
});

test('the validators of forms return true or false', () => {
  expect(['ana@mail.com', ' ana@mail.com', 'ana'].map(isValidEmail)).toEqual([true, false, false]);
  expect([isValidPhoneNumber('11 5555-1234'), isValidPhoneNumber('')]).toEqual([true, false]);
  expect([isValidCpfOrCpnj('123.456.789-01'), isValidCpfOrCpnj('12')]).toEqual([true, false]);
});

test.each([
  ['0.0000009', 0],
  ['0.000001', 0.000001],
  ['12.5abc', 12.5],
  ['abc', 0],
  [-0.00000001, 0],
  [-12.5, -12.5],
  [Number.NaN, 0],
  [1e21, 0],
  [null, 0],
])('the amount %s is %s without dust', (value, amount) => {
  expect(sanitizeDustAmount(value)).toBe(amount);
});

test('finds a gateway by its number, and the number by its gateway', () => {
  expect([TransactionGateways[8], TransactionGateways['zelto-trade']]).toEqual(['zelto-trade', 8]);
});
