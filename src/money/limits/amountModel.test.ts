import type { ActionLimit } from '@/store/slices/limits';
import { findAmountProblem } from './amountModel';

const between = (min_amount: number, max_amount: number) =>
  ({ min_amount, max_amount }) as ActionLimit['limits'];

test.each([
  ['nothing typed', { amount: '0', limits: between(10, 100), balance: '0' }, undefined],
  ['just the minimum', { amount: '10', limits: between(10, 100) }, undefined],
  ['a cent less', { amount: '9.99', limits: between(10, 100), balance: '5' }, { kind: 'minimum', bound: 10 }],
  ['just the balance', { amount: '50.07', limits: between(10, 100), balance: '50.07' }, undefined],
  [
    'over the balance and the maximum',
    { amount: '101', limits: between(10, 100), balance: '50' },
    { kind: 'balance' },
  ],
  ['over the maximum', { amount: '100.01', limits: between(10, 100) }, { kind: 'maximum', bound: 100 }],
  ['no bounds', { amount: '1000000', limits: between(-1, -1) }, undefined],
  ['limits that nobody knows', { amount: '5', limits: undefined }, undefined],
])('%s', (_what, given, problem) => {
  expect(findAmountProblem(given)).toEqual(problem);
});
