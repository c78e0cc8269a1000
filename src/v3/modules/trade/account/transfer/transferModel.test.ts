import { getMask } from '@/lib/core/amountField';
import type { TransferBalance } from '@/store/slices/zeltoTrade';
import { typeKeys } from '@/testing/typeKeys';
import {
  canTransfer,
  findTransferProblem,
  formatTransferAmount,
  getRemainingTransfers,
  getTransferableBalances,
  updateTransferAmount,
} from './transferModel';

const typeAll = (text: string) => typeKeys(text, getMask('BTC'), updateTransferAmount);

test.each([
  ['1234,5', '1.234,5', '1234.5'],
  ['1234.5', '1.234,5', '1234.5'],
  ['1,2,3', '1,23', '1.23'],
  [',5', '0,5', '0.5'],
  ['.5', '0,5', '0.5'],
  ['00', '0', '00'],
  ['0012', '012', '012'],
])('typing %s shows %s and gives the amount %s', (keys, shown, amount) => {
  expect(typeAll(keys)).toMatchObject({ shown, amount });
});

const btc = { currency: 'BTC', amount: '9.5', worth: undefined };

test.each([
  ['', false, -1, undefined, false],
  ['0', false, -1, undefined, false],
  ['00', false, -1, 'zeros', false],
  ['5,', false, -1, 'separator', false],
  ['9,5', false, -1, undefined, true],
  ['9,6', false, -1, 'balance', false],
  ['10', false, -1, 'balance', false],
  ['5', true, 8, 'minimum', false],
  ['5', false, 8, undefined, true],
  ['5', true, -1, undefined, true],
])('typed %s, balance 9.5, fiat %s, minimum %d: error %s', (keys, isFiat, minimum, problem, isPossible) => {
  const input = { amountField: typeAll(keys), balance: btc, isFiat, minimum };
  expect([findTransferProblem(input), canTransfer(input)]).toEqual([problem, isPossible]);
});

test('lists the currencies that both accounts support, with the balance of the source account', () => {
  const balance = (
    currency: string,
    amount: string,
    wallet_amount: string,
    change = {},
  ): TransferBalance => ({
    currency,
    amount,
    wallet_amount,
    compatible: true,
    available: ['zelto', 'vexmarq'],
    ...change,
  });
  const balances = [
    balance('ARS', '0', '500'),
    balance('BTC', '0.1', '0.001'),
    balance('NEW', '4', '3'),
    balance('EUR', '0', '9', { available: ['zelto'] }),
    balance('OLD', '9', '9', { compatible: false }),
  ];
  const list = (origin: 'zelto' | 'vexmarq') =>
    getTransferableBalances(balances, origin, 'ARS', (currency) =>
      currency === 'BTC' ? '1000000' : undefined,
    );
  expect(list('zelto')).toEqual([
    { currency: 'BTC', amount: '0.001', worth: '1000' },
    { currency: 'ARS', amount: '500', worth: '500' },
    { currency: 'NEW', amount: '3', worth: undefined },
  ]);
  expect(list('vexmarq')[0]).toEqual({ currency: 'BTC', amount: '0.1', worth: '100000' });
});

test.each([
  ['0.02017705', 'BTC', '0,02017705 BTC'],
  ['2500', 'ZLT', '2.500 ZLT'],
  ['23410.941', 'ARS', '23.410,94 ARS'],
])('formats %s %s as %s', (value, currency, shown) => {
  expect(formatTransferAmount({ value, currency })).toBe(shown);
});

test.each([
  [10, 6, undefined],
  [10, 7, 3],
  [10, 10, 0],
  [10, 11, 0],
])('with %d transfers allowed and %d made, the remaining number is %s', (allowed, consumed, left) => {
  expect(
    getRemainingTransfers({ allowed_daily_transfers: allowed, consumed_daily_transfers: consumed }),
  ).toBe(left);
});
