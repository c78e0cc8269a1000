import type { CurrencyInfo } from '@/store/slices/currencies';
import type { CurrencyPairInfo } from '@/store/slices/pairs';
import { getTradedCurrencies, matchesSearch } from './currenciesModel';

const currencies = ['SOL', 'ETH', 'BTC', 'ADA'].map((ticker) => ({ ticker }) as CurrencyInfo);
const pair = (base: string, quote: string, action: string, gateways: string[], enabled = true) =>
  ({ base, quote, actions: [{ action, enabled, included_gateways: gateways }] }) as CurrencyPairInfo;
const pairs = [
  pair('BTC', 'ARS', 'BUY', ['balance', 'mercadopago']),
  pair('SOL', 'ARS', 'BUY', ['balance']),
  pair('ETH', 'BRL', 'BUY', ['balance']),
  pair('ADA', 'ARS', 'BUY', ['balance'], false),
];

test.each([
  ["for the customer's own currency, in the order of the list", { action: 'BUY' }, ['SOL', 'BTC']],
  ['through one gateway', { action: 'BUY', gateway: 'mercadopago' }, ['BTC']],
  ['none if none can be sold', { action: 'SELL' }, []],
])('returns the traded currencies: %s', (_how, trade, tickers) => {
  const traded = getTradedCurrencies(currencies, pairs, { ...trade, money: 'ARS' });
  expect(traded.map(({ ticker }) => ticker)).toEqual(tickers);
});

test.each([
  ['eth', true],
  ['EREUM ', true],
  ['', true],
  ['btc', false],
])('searching for "%s" finds Ethereum: %s', (search, isFound) => {
  expect(matchesSearch(search, { ticker: 'ETH', name: 'Ethereum' })).toBe(isFound);
});
