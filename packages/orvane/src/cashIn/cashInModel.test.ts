import { isPositiveAmount } from '../core/amounts';
import {
  calculateCashIn,
  findCashInProblem,
  getMaxTransferAmount,
  getReceivableTokens,
  toCoinAmount,
} from './cashInModel';

test('neither a lone decimal point nor zero counts as an amount', () => {
  expect(['.', '0', '0.0', '0.01'].map(isPositiveAmount)).toEqual([false, false, false, true]);
});

test('calculates the fees and the coins of a purchase, and notices when no coins are left', () => {
  const order = {
    amount: '10000',
    commission: '1.5',
    networkFee: '0.0005',
    rate: '2000000',
    currency: 'ARS',
  };
  expect(calculateCashIn(order)).toEqual({
    walletCommission: '150.00',
    networkFeeInFiat: '1000.00',
    total: '8850.00',
    totalInCoins: '0.00442500',
    isEmpty: false,
  });
  const nothing = { total: '0.00', totalInCoins: '0.00000000', isEmpty: true };
  expect(calculateCashIn({ ...order, amount: '100' })).toMatchObject(nothing);
});

test('refuses to spend less than the minimum or more than the balance', () => {
  const limits = { least: 100, balance: '2500' };
  expect(['99.99', '100', '2500.01', ''].map((value) => findCashInProblem(value, limits))).toEqual([
    'tooLittle',
    undefined,
    'tooMuch',
    undefined,
  ]);
});

const usdt = { currency: 'USDT', name: 'Tether', totalBalance: '10', fee: '0.5', price: '333.66' };

test('converts money into coins, and subtracts the fee from the highest amount that can be sent', () => {
  expect(getMaxTransferAmount(usdt)).toBe('9.5');
  expect(toCoinAmount({ value: '1500', isFiat: false, token: usdt })).toBe('1500');
  expect(toCoinAmount({ value: '3169.77', isFiat: true, token: usdt })).toBe('9.5');
  expect(toCoinAmount({ value: '5', isFiat: true, token: { ...usdt, price: undefined } })).toBe('0');
});

test('offers only balances that the network supports and that exceed its fee', () => {
  const balances = [
    { currency: 'USDT', amount: '10' },
    { currency: 'DAI', amount: '0.5' },
    { currency: 'BTC', amount: '1' },
    { currency: 'ETH', amount: '1' },
  ];
  const networkTokens = [
    { currency: 'USDT', fee: '0.5', enabled: true },
    { currency: 'DAI', fee: '0.5', enabled: true },
    { currency: 'ETH', fee: '0', enabled: false },
  ];
  const currencies = [{ symbol: 'USDT', ticker: 'USDT', name: 'Tether' }];
  const rates = [{ ticker: 'USDT_ARS', buy_rate: '333.66' }];
  expect(getReceivableTokens({ balances, networkTokens, currencies, rates, fiatCurrency: 'ARS' })).toEqual([
    usdt,
  ]);
});
