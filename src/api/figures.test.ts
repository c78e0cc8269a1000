import { toDecimalFields, toNumberFields } from './figures';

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
