import { inDigits, inNumbers } from './figures';

test('figures are numbers wherever they stand, and nothing else changes', () => {
  const limit = { id: '7', max_amount: '-1', min_amount: 2.5, note: '10' };
  expect(inNumbers([{ limits: limit, max_amount: null }], ['max_amount', 'min_amount'])).toEqual([
    { limits: { ...limit, max_amount: -1 }, max_amount: null },
  ]);
  expect(inNumbers({ amount: '' }, ['amount'])).toEqual({ amount: undefined });
});

test('plain digits are those of a number too', () => {
  const balance = { id: 7, amount: 1e-7, pending: '' };
  expect(inDigits([balance], ['amount', 'pending'])).toEqual([{ ...balance, amount: '0.0000001' }]);
});
