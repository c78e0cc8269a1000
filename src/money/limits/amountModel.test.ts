import type { ActionLimit } from '@/store/slices/limits';
import { findAmountProblem } from './amountModel';

const between = (min_amount: number, max_amount: number) =>
  ({ min_amount, max_amount }) as ActionLimit['limits'];

test.each([
  [
    'finds no problem before an amount is typed',
    { amount: '0', limits: between(10, 100), balance: '0' },
    undefined,
  ],
  ['accepts exactly the minimum', { amount: '10', limits: between(10, 100) }, undefined],
  [
    'names the minimum for an amount below it, even if the balance is too low as well',
    { amount: '9.99', limits: between(10, 100), balance: '5' },
    { kind: 'minimum', bound: 10 },
  ],
  ['accepts exactly the balance', { amount: '50.07', limits: between(10, 100), balance: '50.07' }, undefined],
  [
    'names the balance for an amount above both the balance and the maximum',
    { amount: '101', limits: between(10, 100), balance: '50' },
    { kind: 'balance' },
  ],
  [
    'refuses an amount above the maximum',
    { amount: '100.01', limits: between(10, 100) },
    { kind: 'maximum', bound: 100 },
  ],
  ['accepts any amount without limits', { amount: '1000000', limits: between(-1, -1) }, undefined],
  ['accepts any amount while the limits are unknown', { amount: '5', limits: undefined }, undefined],
])('%s', (_what, given, problem) => {
  expect(findAmountProblem(given)).toEqual(problem);
});
