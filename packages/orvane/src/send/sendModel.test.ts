import type { EstimatedTxFee } from '../transactions/gasModel';
import {
  buildTransfer,
  findSendProblem,
  getAmountToSend,
  getUnitsForFeeEstimate,
  isExchangeCurrency,
} from './sendModel';

const holding = (amount: string, decimals: number, amountFormated: string, usd: string) => ({
  decimals,
  isNative: false,
  balance: { amount, amountFormated, symbol: 'T' },
  price: { amount: usd, currency: 'USD' },
});
const fee: EstimatedTxFee = { usd: '', crypto: '', wei: '1000000000000000' };
const ether = {
  ...holding('1000000000000000000', 18, '1', '2000'),
  isNative: true,
};
const typed = (value: string, isUSD = false) => ({ value, isUSD, isMax: false });
const all = { value: '', isUSD: false, isMax: true };

test.each([
  ['1000', 18, '1000000000000000000000'],
  ['4.35', 18, '4350000000000000000'],
  ['1.23456789', 6, '1234567'],
  ['0.0000001', 6, '0'],
])('%s of a token with %s decimals are %s units', (value, decimals, units) => {
  expect(getAmountToSend(typed(value), holding('1', decimals, '1', '1'), undefined)?.units).toBe(units);
});

test('converts dollars into tokens by the price of one token, and returns undefined without a price', () => {
  const token = holding('2000000', 6, '2', '40');
  expect(getAmountToSend(typed('10', true), token, undefined)).toEqual({
    units: '500000',
    amount: '0.5',
    usd: '10.00',
  });
  expect(getAmountToSend(typed('10', true), holding('2000000', 6, '2', 'N/A'), undefined)).toBeUndefined();
});

test('"max" is the whole balance of a token, but for a native coin the balance minus the fee', () => {
  const token = holding('1234567890123456789', 18, '1.234567890123456789', '5');
  expect(getAmountToSend(all, token, undefined)?.units).toBe('1234567890123456789');
  expect(getAmountToSend(all, ether, undefined)).toBeUndefined();
  expect(getAmountToSend(all, ether, fee)?.units).toBe('999000000000000000');
  // Tokens that arrive after "max" was pressed aren't sent. If the balance has fallen since, only the rest is
  // sent.
  const pressed = (held: string) => getAmountToSend({ ...all, held }, token, undefined)?.units;
  expect([pressed('5'), pressed('9'.repeat(20))]).toEqual(['5', '1234567890123456789']);
  const dust = { ...ether, balance: { ...ether.balance, amount: '5' } };
  expect(getAmountToSend(all, dust, fee)?.units).toBe('0');
});

test.each([
  ['1', ether, '1000000000000000000', undefined],
  ['1.1', ether, '1000000000000000000', 'orvane_mobile_cashin_error_insufficient_amount'],
  ['1', holding('1000000', 6, '1', '1'), '0', 'orvane_mobile_swap_native_token_error'],
  ['1', holding('1000000', 6, '1', '1'), undefined, undefined],
  ['1', holding('1000000', 6, '1', '1'), '1000000000000000', undefined],
])('checks whether the balances cover sending %s, and the lowest fee', (value, token, coins, problem) => {
  const entry = typed(value);
  const sent = getAmountToSend(entry, token, fee);
  expect(findSendProblem({ entry, token, sent, lowestFee: fee, coins })).toBe(problem);
});

test('a customer without coins reads that before the fee is known', () => {
  const [entry, token] = [typed('1'), holding('1000000', 6, '1', '1')];
  const sent = getAmountToSend(entry, token, undefined);
  expect(findSendProblem({ entry, token, sent, lowestFee: undefined, coins: '0' })).toBe(
    'orvane_mobile_swap_native_token_error',
  );
});

test('estimates the fee for no more than the balance, even if more is typed', () => {
  const token = holding('2000000', 6, '2', '40');
  const measured = ['1', '2.1', '9'.repeat(90)].map((value) =>
    getUnitsForFeeEstimate(getAmountToSend(typed(value), token, undefined), token),
  );
  expect(measured).toEqual(['1000000', '2000000', '2000000']);
});

test.each([
  ["the currency's own token", { addressContract: '0xA' }, true],
  ['a bridged token with the same symbol', { addressContract: '0xb' }, false],
  ["the network's own coin", { isNative: true }, true],
])('knows whether the exchange accepts a token: %s', (_, more, isTaken) => {
  const known = [
    { symbol: 'USDC', name: 'USD Coin', address: '0xa' },
    { symbol: 'USDC', name: 'Bridged USDC', address: '0xb' },
  ];
  const token = { symbol: 'USDC', isNative: false, ...more };
  expect(isExchangeCurrency(token, { name: 'USD Coin' }, known)).toBe(isTaken);
  // If no known token has the currency's name, every known token with its symbol is accepted, but unknown
  // tokens aren't.
  expect(isExchangeCurrency(token, { name: 'Dollar Coin' }, known)).toBe(true);
  const stranger = { symbol: 'USDC', isNative: false, addressContract: '0xc' };
  expect(isExchangeCurrency(stranger, { name: 'Dollar Coin' }, known)).toBe(false);
});

test('sends a native coin to the recipient, and a token by a call of its contract', () => {
  const address = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed';
  const addressContract = '0xA0b86991c6218b36c1d19D4a2e9Eb0cE3606eB48';
  expect(buildTransfer({ isNative: true }, { address, units: '5' })).toEqual({
    to: address,
    value: '5',
    data: '0x',
  });
  // For a token without a known contract there is no transaction: it would send native coins instead.
  expect(buildTransfer({ isNative: false }, { address, units: '5' })).toBeUndefined();
  const call = buildTransfer({ isNative: false, addressContract }, { address, units: '5' });
  expect(call).toMatchObject({
    to: addressContract,
    value: '0',
    data: expect.stringMatching(/^0xa9059cbb.*5$/),
  });
});
