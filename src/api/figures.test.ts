import { toDecimalFields, toNumberFields, toRequestNumber } from './figures';

test('converts the named figures to numbers at any depth, and changes nothing else', () => {
  const limit = { id: '7', max_amount: '-1', min_amount: 2.5, note: '10' };
  expect(toNumberFields([{ limits: limit, max_amount: null }], ['max_amount', 'min_amount'])).toEqual([
    { limits: { ...limit, max_amount: -1 }, max_amount: null },
  ]);
  expect(toNumberFields({ amount: '' }, ['amount'])).toEqual({ amount: undefined });
});

test('writes numbers in plain digits, without an exponent', () => {
  const balance = { id: 7, amount: 1e-7, pending: '' };
  expect(toDecimalFields([balance], ['amount', 'pending'])).toEqual([{ ...balance, amount: '0.0000001' }]);
});

test.each([
  ['0.10', 0.1],
  ['0.00000001', 0.00000001],
  ['12345678.12345678', 12345678.12345678],
  ['1234567890.12345678', '1234567890.12345678'],
])('sends the amount %s as a number, unless that would lose digits', (amount, expected) => {
  expect(toRequestNumber(amount)).toBe(expected);
});
