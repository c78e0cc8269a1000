import {
  filterGateways,
  findSaleProblem,
  getScreenAfterCoin,
  getScreenAfterMethod,
} from './global/globalModel';
import { gatewayData } from './withdrawModel';

test.each([
  [{ gateway: 'bank-transfer', bankAccount: '42', email: 'a@zelto.test' }, { bank_account: '42' }],
  [{ gateway: 'pix', pixKey: '%2B5511987654321' }, { pix_key: '%2B5511987654321' }],
  [{ gateway: 'mercadopago', email: 'a@zelto.test' }, { email: 'a@zelto.test' }],
  [{ gateway: 'rapipagoonline' }, {}],
])('the withdrawal %j is sent as %j', (withdrawal, data) => {
  expect(gatewayData(withdrawal)).toEqual(data);
});

const offered = ['balance', 'bank-transfer', 'mercadopago', 'mercadopago-cash'].map((gateway) => ({
  gateway,
}));

test.each([
  ['MX', 'BUY', 'USDC', ['bank-transfer', 'mercadopago', 'mercadopago-cash']],
  ['MX', 'BUY', 'BTC', ['mercadopago']],
  ['MX', 'SELL', 'BTC', ['bank-transfer', 'mercadopago', 'mercadopago-cash']],
  ['UY', 'BUY', undefined, ['bank-transfer', 'mercadopago']],
  ['ES', 'BUY', undefined, ['bank-transfer', 'mercadopago', 'mercadopago-cash']],
  ['UY', 'BUY', 'BTC', ['mercadopago']],
])('in %s, %s of %s offers the gateways %j', (country, action, ticker, gateways) => {
  const operation = { country, action, ticker, depositCurrency: 'USDC' };
  expect(filterGateways(offered, operation).map(({ gateway }) => gateway)).toEqual(gateways);
});

test('opens the next screen after the choice of a gateway or a coin', () => {
  const after = (country: string, action: string, gateway: string, ticker?: string) =>
    getScreenAfterMethod(gateway, { country, action, ticker })?.name;
  expect(after('MX', 'SELL', 'mercadopago', 'BTC')).toBe('CashOutAmountGlobal');
  // The screens of a sale can't ask for the receiver of an unknown gateway.
  expect(after('MX', 'SELL', 'a-gateway-of-tomorrow', 'BTC')).toBeUndefined();
  expect(after('UY', 'BUY', 'bank-transfer')).toBe('SelectCryptoGlobal');
  expect(after('UY', 'BUY', 'bank-transfer', 'USDC')).toBe('BuyCryptoDirectBuyBankData');
  const inPesos = { country: 'UY', action: 'BUY', depositCurrency: 'UYU', money: 'UYU' };
  expect(getScreenAfterMethod('bank-transfer', inPesos)?.name).toBe('BuyCryptoDirectBuyBankData');
  expect(after('MX', 'BUY', 'mercadopago')).toBe('SelectCryptoGlobal');
  expect(after('MX', 'BUY', 'mercadopago-cash', 'USDC')).toBe('BuyCryptoDirectBuyAmount');
  expect(getScreenAfterCoin('BTC', undefined, { country: 'UY', action: 'SELL' }).name).toBe(
    'CashOutAmountGlobal',
  );
  expect(getScreenAfterCoin('BTC', undefined, { country: 'MX', action: 'SELL' }).name).toBe('GlobalMethods');
});

const sale = { amount: '0.5', balance: '0.5', sellRate: '1000', minAmount: 100, maxAmount: 500 };

test.each([
  ['the whole balance, at the maximum', sale, undefined],
  ['more than the balance', { ...sale, amount: '0.50000001' }, { kind: 'balance' }],
  ['below the minimum', { ...sale, amount: '0.09' }, { kind: 'minimum', bound: 100 }],
  ['above the maximum', { ...sale, balance: '9', amount: '0.51' }, { kind: 'maximum', bound: 500 }],
  ['below the minimum, without a price', { ...sale, sellRate: undefined, amount: '0.01' }, undefined],
  ['without any limits', { ...sale, amount: '0.01', minAmount: null, maxAmount: undefined }, undefined],
])('validates the amount of a sale: %s', (_what, given, problem) => {
  expect(findSaleProblem(given)).toEqual(problem);
});
