import {
  changeUnit,
  EMPTY_BITCOIN_ENTRY,
  editBitcoinEntry,
  getConvertedAmount,
  hasFractionalSatoshi,
  setBitcoins,
} from './bitcoinEntry';
import {
  findAmountProblem,
  findLightningProblems,
  getAvailableToSend,
  getFeeWarningKey,
} from './transferAmount';
import { isLightningAddress } from './verification';

test.each([
  ['ana@zelto.example', true],
  ['LNURL1DP68', true],
  ['lnurl1dp68', false],
  ['ana@zelto', false],
  ['a na@zelto.example', false],
])('%s is checked as a Lightning address: %s', (text, expected) =>
  expect(isLightningAddress(text)).toBe(expected),
);

test('subtracts the fee without rounding errors and warns of high fees', () => {
  expect(getAvailableToSend('0.3', '0.1')).toBe('0.2');
  expect([getAvailableToSend('1', '1'), getAvailableToSend('1', '')]).toEqual(['0', '0']);
  expect(getFeeWarningKey({ balance: '1', fee: '1' })).toBe('send_crypto_balance_insufficient_to_fee');
  expect(getFeeWarningKey({ balance: '1', fee: '0.5' })).toBe('send_crypto_fee_is_high');
  expect(getFeeWarningKey({ balance: '1', fee: '0.49' })).toBeUndefined();
  expect(getFeeWarningKey({ balance: '3', fee: '1', isLightning: true })).toBe('send_crypto_fee_is_high');
});

test.each([
  { amount: '0.2', expected: undefined },
  { amount: '0.20000001', expected: { kind: 'balance' } },
  { amount: '0.01', expected: { kind: 'minimum', bound: '0.05' } },
  { amount: '9', expected: { kind: 'maximum', bound: '5' } },
])('checks $amount against a balance of 0.3 and a fee of 0.1', ({ amount, expected }) => {
  const network = { min_amount: '0.05', max_amount: '5' };
  expect(findAmountProblem({ amount, network, source: { balance: '0.3', fee: '0.1' } })).toEqual(expected);
});

test('a maximum of 0 closes a network, unless 0 stands for no limit', () => {
  const asked = { amount: '1', network: { min_amount: '', max_amount: '0' } };
  expect(findAmountProblem(asked)).toEqual({ kind: 'maximum', bound: '0' });
  expect(findAmountProblem({ ...asked, isZeroUnlimited: true })).toBeUndefined();
});

test.each([
  ['0.2', '0.3', '5', []],
  ['0.01', '0.005', '5', ['minimum', 'balance']],
  ['9', '0.3', '5', ['balance', 'maximum']],
  ['9', '0.3', null, []],
])('sending %s of %s BTC over Lightning, up to %s, meets %j', (amount, balance, maximum, kinds) => {
  const network = { min_amount: '0.05', max_amount: maximum };
  const problems = findLightningProblems({ amount, network, source: { balance, fee: '0' } });
  expect(problems.map(({ kind }) => kind)).toEqual(kinds);
});

describe('an amount of bitcoins', () => {
  const price = '90000';
  const inSats = changeUnit(EMPTY_BITCOIN_ENTRY, { unit: 'sats' }, price);

  test('stays the same when its unit changes', () => {
    const typed = editBitcoinEntry(inSats, '12345', price);
    expect(typed.bitcoins).toBe('0.00012345');
    const inCoins = changeUnit(typed, { unit: 'BTC' }, price);
    expect(inCoins).toMatchObject({ typed: '0.00012345', bitcoins: '0.00012345' });
    const inMoney = changeUnit(inCoins, { isLocalCurrency: true }, price);
    expect(inMoney).toMatchObject({ typed: '11.11', bitcoins: '0.00012345' });
    expect(getConvertedAmount(inMoney, price)).toEqual({ isLocalCurrency: false, amount: '0.00012345' });
  });

  test('keeps the money that the customer typed when the unit of the bitcoins changes', () => {
    const inMoney = changeUnit(EMPTY_BITCOIN_ENTRY, { isLocalCurrency: true }, price);
    const typed = editBitcoinEntry(inMoney, '100', price);
    expect(changeUnit(typed, { unit: 'sats' }, price)).toEqual({ ...typed, unit: 'sats' });
  });

  test('is undefined for a fraction of a satoshi', () => {
    const typed = editBitcoinEntry(inSats, '1.5', price);
    expect([hasFractionalSatoshi(typed), typed.bitcoins]).toEqual([true, undefined]);
  });

  test('does not exceed the balance when all of it is filled in, and is undefined without a price', () => {
    const inMoney = changeUnit(EMPTY_BITCOIN_ENTRY, { isLocalCurrency: true }, price);
    expect(setBitcoins(inMoney, '0.00012339', price)).toMatchObject({
      typed: '11.1',
      bitcoins: '0.00012339',
    });
    expect(editBitcoinEntry(inMoney, '9', undefined).bitcoins).toBeUndefined();
  });
});
