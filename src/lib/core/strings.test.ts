import { isBitcoinAddress, isEthereumAddress, isStellarAddress, isTronAddress } from './addresses';
import {
  capitalize,
  extractCurrency,
  extractCurrencyPair,
  getQueryParams,
  isDniReal,
  multiPropsFilter,
  numberWithCommas,
  removeRudandantZeros,
  valueToStringPercentage,
} from './strings';

test.each<[string, Record<string, string>]>([
  ['?method=pix&amount=100', { method: 'pix', amount: '100' }],
  ['a+b=c%20d&a%20b=e', { 'a b': 'e' }],
  ['rate=100%', { rate: '100%' }],
  ['', {}],
])('reads the query "%s" as %j', (query, params) => {
  expect(getQueryParams(query)).toEqual(params);
});

test('formats numbers and capitalizes texts', () => {
  expect(['0.50', '100.000', '0.000', '007', '100'].map((text) => removeRudandantZeros(text))).toEqual([
    '0.5',
    '100',
    '0',
    '7',
    '100',
  ]);
  expect([valueToStringPercentage(0.29), numberWithCommas(1234567)]).toEqual(['29%', '1,234,567']);
  expect([capitalize('ana'), capitalize(5)]).toEqual(['Ana', '']);
});

test('finds the last of several entries for a currency', () => {
  const rates = ['BTC_ARS', 'BTC_ARS', 'BTC_USD'].map((ticker, place) => ({ ticker, place }));
  expect(extractCurrencyPair(rates, 'BTC', 'ARS')?.place).toBe(1);
  expect(extractCurrency(rates, 'BTC_ARS')?.place).toBe(1);
});

test('keeps the items that have one of the wanted values, in a single field or in a list', () => {
  const items = [
    { id: 1, type: 'BUY', tags: ['new'] },
    { id: 2, type: 'SELL', tags: ['old'] },
  ];
  expect(multiPropsFilter(items, { type: ['BUY', 'SEND'], tags: [], status: null })).toEqual([items[0]]);
  expect(multiPropsFilter(items, { tags: ['old', 'older'] })).toEqual([items[1]]);
});

test('accepts an identity card with at least two of the person’s data', () => {
  const person = { firstName: 'ANA', lastName: 'PAZ', dniNumber: '12345678' };
  const block = (...texts: string[]) => ({ lines: texts.map((text) => ({ text })) });
  expect(isDniReal([block('Nombre', 'ANA'), block('12.345.678 A')], person)).toBe(true);
  expect(isDniReal([block('ANA', 'Nombre'), block('PAZ')], person)).toBe(false);
});

test.each([
  [
    'Bitcoin',
    isBitcoinAddress,
    'bc1qar0srrr7xfkvy5l643lydnw9re59gtzzwf5mdq',
    '1BoatSLRHtKNngkdXEeobR76b53LETtpy0',
  ],
  ['Ethereum', isEthereumAddress, `0x${'aB'.repeat(20)}`, 'aB'.repeat(20)],
  ['Stellar', isStellarAddress, `G${'A2'.repeat(27)}B`, `G${'A2'.repeat(27)}`],
  ['Tron', isTronAddress, `T${'a'.repeat(33)}`, `T${'0'.repeat(33)}`],
])('accepts only valid addresses of %s', (_network, check, good, bad) => {
  expect([check(good, 'fallback'), check(bad, 'fallback')]).toEqual([true, 'fallback']);
});
