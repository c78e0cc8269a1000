import '../testing/mexico';
import Decimal from 'decimal.js';
import {
  balanceParse,
  cleanName,
  formatMoney,
  formatNumber,
  formatWeiAmount,
  generateEllipsis,
  getDateFormatted,
  getFiatValue,
} from './formats';

it.each([
  [1234.5678, {}, '1,234.5678'],
  [0.123456789, {}, '0.12345678'],
  [0.0000001, {}, '0.0000001'],
  ['1234567890123456789012.5', {}, '1,234,567,890,123,456,789,012.5'],
  [-1234.5, {}, '-1,234.5'],
  [-0.000000001, {}, '0'],
  [0.9999999999, {}, '1'],
  [0.99999999, {}, '0.99999999'],
  [2.5, { decimals: 0 }, '2'],
  [1000, {}, '1,000'],
  [1.5, { addZerosMissing: true }, '1.50000000'],
  [5, { code: 'ETH' }, '5 ETH'],
  ['N/A', {}, '-'],
])('writes %s with %j as %s', (value, format, text) => expect(formatNumber(value, format)).toBe(text));

it.each([
  ['50000001', 9, '0.05000000'],
  ['2345678900000000000000', 18, '2,346'],
  ['999994999', 6, '999.99'],
  ['1234560000', 6, '1,235'],
  [0, 18, '0'],
  ['three', 18, '-'],
  ['5', undefined, '-'],
])('writes %s units with %s decimals as %s', (units, decimals, text) => {
  expect(formatWeiAmount(units, decimals)).toBe(text);
});

it('returns the value of an amount, or "< 0.01" if it is less than a cent', () => {
  expect(getFiatValue('1500000', 6, '2')).toBe('3.00');
  expect(getFiatValue('2000', 6, '2')).toBe('< 0.01');
  expect(getFiatValue('15000', 6, '2')).toBe('0.03');
  expect(getFiatValue('0', 6, '2')).toBe('0.00');
  expect(getFiatValue('1500000', 6, undefined)).toBe('-');
  expect(formatMoney('1234567.5', 'ARS')).toBe('1,234,567.50 ARS');
});

it.each([
  [{ number: '1500000000', decimals: 6 }, '1,500'],
  [{ number: '1234567800', decimals: 6, shortenTo: 4 }, '1,235'],
  [{ number: '1234567890123456789', decimals: 18 }, '1.234567890123456789'],
  [{ number: '1', decimals: 18 }, '<0.00001'],
  [{ number: '0', decimals: 18 }, '0'],
  [{ number: '5', decimals: 0 }, '-'],
  [{ number: '15000000000', decimals: 18, isGas: true }, '15.0'],
  [{ number: '1234000000000', decimals: 18, isGas: true }, '1,230'],
])('shows %j in the history as %s', (amount, text) => expect(balanceParse(amount)).toBe(text));

it('does not change the global settings of the decimal library', () => {
  const before = Decimal.precision;
  balanceParse({ number: '1', decimals: 18 });
  expect(Decimal.precision).toBe(before);
  expect(formatWeiAmount('50000001', 9)).toBe('0.05000000');
});

it("formats a date in the customer's time zone, and a missing date as dashes", () => {
  expect(getDateFormatted('2024-07-03T12:05:07Z')).toEqual({ day: '03/07/2024', time: '09:05:07' });
  expect(getDateFormatted(1_720_008_307, true)).toEqual({ day: '03/07/2024', time: '09:05:07' });
  for (const none of ['2024-07-03', 'no date at all, however long', undefined])
    expect(getDateFormatted(none)).toEqual({ day: '-', time: '-' });
});

it('shortens addresses, and removes direction marks and piled-up accents from names', () => {
  expect(generateEllipsis({ text: 'abcde', to: 4, from: 3 })).toBe('abcd...cde');
  expect(generateEllipsis({ text: null, to: 4, from: 3 })).toBe('...');
  expect(cleanName('Free\n\u202Eetah\u202C money ')).toBe('Free etah money');
  expect(cleanName(`Cafe${'\u0324\u200C'.repeat(60)}`)).toBe('Cafe\u0324\u200C\u0324\u200C');
});

it('shows names with their own digits, so that a fake token does not look like the real one', () => {
  expect(cleanName('\u0661INCH')).toBe('\u0661INCH');
});
