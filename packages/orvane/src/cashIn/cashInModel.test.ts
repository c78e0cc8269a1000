import { isAmount } from '../core/amounts';
import {
  cashInFigures,
  coinsOf,
  findCashInProblem,
  leastPurchase,
  mostOf,
  receivableTokens,
} from './cashInModel';

test('a lone point is no amount yet', () => {
  expect(['.', '0', '0.0', '0.01'].map(isAmount)).toEqual([false, false, false, true]);
});

test('the confirmation tells what is taken and what arrives', () => {
  const order = { amount: '10000', commission: '1.5', networkFee: '0.0005', rate: '2000000' };
  expect(cashInFigures(order)).toEqual({
    walletCommission: '150.00',
    networkFeeInFiat: '1000.00',
    total: '8850.00',
    totalInCoins: '0.00442500',
    isEmpty: false,
  });
  expect(cashInFigures({ ...order, amount: '100' }).isEmpty).toBe(true);
});

test('of the least that can be put in something arrives', () => {
  const terms = { commission: '1.5', networkFee: '0.0005', rate: '2000000' };
  const least = leastPurchase(100, terms);
  expect(leastPurchase(5000, terms)).toBe('5000');
  expect(cashInFigures({ ...terms, amount: least }).totalInCoins).toBe('0.00000001');
  const balance = '1500';
  expect(
    ['50', '1015.24', least, '1500.01', ''].map((value) => findCashInProblem(value, { least, balance })),
  ).toEqual(['tooLittle', 'tooLittle', undefined, 'tooMuch', undefined]);
});

const usdt = { currency: 'USDT', name: 'Tether', totalBalance: '10', fee: '0.5', price: '333.66' };

test('money becomes as many coins as it buys, and the most leaves the fee behind', () => {
  expect(mostOf(usdt)).toBe('9.5');
  expect(coinsOf({ value: '1500', isFiat: false, token: usdt })).toBe('1500');
  expect(coinsOf({ value: '3169.77', isFiat: true, token: usdt })).toBe('9.5');
  expect(coinsOf({ value: '5', isFiat: true, token: { ...usdt, price: undefined } })).toBe('0');
});

test('only balances that the network carries and that outweigh its fee can be moved', () => {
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
  expect(receivableTokens({ balances, networkTokens, currencies, rates, money: 'ARS' })).toEqual([usdt]);
});
