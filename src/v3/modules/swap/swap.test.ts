import type { CurrencyInfo } from '@/store/slices/currencies';
import type { CurrencyPairInfo } from '@/store/slices/pairs';
import { changeAmount, changeCurrency, createSwapEntry, getPriceRequest, switchSides } from './swapEntry';
import { getSwapSections } from './swapOffers';

const offers = (...actions: string[]) =>
  actions.map((action) => ({ action, enabled: true, included_gateways: ['balance'] }));
const currency = (ticker: string, type: string, ...actions: string[]) =>
  ({ ticker, type, actions: offers(...actions) }) as CurrencyInfo;
const currencies = [
  currency('ARS', 'FIAT', 'BUY'),
  currency('USD', 'FIAT', 'BUY'),
  currency('BTC', 'CRYPTO', 'SWAP', 'BUY', 'SELL'),
  currency('ZQD', 'CRYPTO', 'SWAP'),
  currency('DOT', 'CRYPTO', 'SEND'),
];
const pairs = [
  { ticker: 'BTC_ARS', base: 'BTC', quote: 'ARS', actions: offers('BUY') },
] as CurrencyPairInfo[];
const balances = [
  { currency: 'ARS', amount: '10' },
  { currency: 'BTC', amount: '0.00000001' },
  { currency: 'ZQD', amount: '0.000000009' },
  { currency: 'DOT', amount: '3' },
  { currency: 'USD', amount: '0' },
];

test.each<['FROM' | 'TO', string | undefined, string, string]>([
  ['FROM', undefined, '', 'ARS BTC | ZQD USD'],
  ['TO', 'ARS', '', 'BTC'],
  ['FROM', 'ARS', '', ''],
  ['FROM', 'BTC', '', 'ARS | ZQD'],
  ['TO', 'ZQD', '', 'BTC'],
  ['FROM', undefined, 'bt', 'BTC'],
  ['FROM', undefined, 'btc ', 'BTC'],
  ['FROM', undefined, 'bitcoin', ''],
])(
  'side %s, with %s on the other side: the search "%s" finds %s',
  (side, otherCurrency, search, expected) => {
    const sections = getSwapSections({ side, otherCurrency, search, balances, currencies, pairs });
    expect(sections.map(({ rows }) => rows.map(({ info }) => info.ticker).join(' ')).join(' | ')).toBe(
      expected,
    );
  },
);

test('requests the price for the amount that was typed last, in its own currency', () => {
  const opened = createSwapEntry({ currencyFrom: 'BTC', currencyTo: 'ZQD', amount: '0.5' });
  expect(getPriceRequest(opened)).toEqual({
    amount: '0.5',
    fromCurrency: 'BTC',
    toCurrency: 'ZQD',
    amountCurrency: 'BTC',
  });
  const typed = changeAmount(opened, 'TO', '3.999999999');
  expect(typed.amounts).toEqual({ FROM: '', TO: '3.99999999' });
  expect(getPriceRequest(typed)).toMatchObject({ amount: '3.99999999', amountCurrency: 'ZQD' });
  expect(getPriceRequest(switchSides(typed))).toMatchObject({ fromCurrency: 'ZQD', amountCurrency: 'ZQD' });
  expect(getPriceRequest(changeAmount(typed, 'FROM', '0'))).toBeUndefined();
  expect(createSwapEntry({ currencyFrom: 'BTC', currencyTo: 'BTC' }).currencies.FROM).toBeUndefined();
  const priced = { ...typed, amounts: { FROM: '0.1', TO: '4' } };
  expect(changeCurrency(priced, 'FROM', 'ETH').amounts).toEqual({ FROM: '', TO: '4' });
});
