import { getSettingByCountry, userFormatSettings } from '@/lib/core/numberFormats';
import {
  type AmountEntryState,
  type AmountSide,
  type ConversionRate,
  createEmptyEntry,
  fillAmount,
  formatConvertedAmount,
  formatTypedAmount,
  getExactAmounts,
  pressKey,
  reconvert,
  switchSide,
} from './amountEntryModel';

const argentina = getSettingByCountry('AR');
const mexico = getSettingByCountry('MX');

const type = (
  keys: string,
  side: AmountSide,
  rate: ConversionRate,
  from = createEmptyEntry(side),
): AmountEntryState => [...keys].reduce((entry, key) => pressKey(entry, key, rate) ?? entry, from);

const fill = (side: AmountSide, filledSide: AmountSide, value: number | string, rate: ConversionRate) =>
  fillAmount(createEmptyEntry(side), filledSide, value, rate) as AmountEntryState;

test.each<[AmountSide, string, string, string | undefined, string | undefined]>([
  ['fiat', '123', '123', '123', '1.23'],
  ['fiat', '0', '0.', '0', '0'],
  ['fiat', '.5', '0.5', '0.5', '0.005'],
  ['fiat', ',5', '0.5', '0.5', '0.005'],
  ['fiat', '1.2.3', '1.23', '1.23', '0.0123'],
  ['fiat', '1,234', '1.23', '1.23', '0.0123'],
  ['fiat', '5←', '0', '0', '0'],
  ['fiat', '1.←←7x', '7', '7', '0.07'],
  ['fiat', '1234567890123', '123456789012', '123456789012', '1234567890.12'],
  ['crypto', '.57', '0.57', '57', '0.57'],
  ['crypto', '.123456789', '0.12345678', '12.34', '0.12345678'],
])('in %s the keys %s give %s', (side, keys, text, money, crypto) => {
  const entry = type(keys, side, 100);
  expect(entry.text).toBe(text);
  expect(getExactAmounts(entry)).toEqual({ money, crypto });
});

test.each([
  ['MX', '20,000', '20000'],
  ['MX', '20,000.5', '20000.5'],
  ['MX', '20.005', '20'],
  ['AR', '20.000', '20000'],
  ['AR', '20,005', '20'],
  ['AR', '20.000←', '2000'],
])('in %s, "%s" typed on a computer gives %s, as in a text field', (country, keys, money) => {
  userFormatSettings(country);
  expect(getExactAmounts(type(keys, 'fiat', 100)).money).toBe(money);
  userFormatSettings('AR');
});

test('accepts only two decimals on the crypto side if the ticker is a fiat currency', () => {
  const paid = [...'1,234'].reduce(
    (entry, key) => pressKey(entry, key, 1, 'ARS') ?? entry,
    createEmptyEntry('crypto'),
  );
  expect(getExactAmounts(paid).crypto).toBe('1.23');
});

test.each<[string, AmountEntryState, string, string]>([
  ['typed fiat', type('100', 'fiat', 40000), '0.00250000', '100'],
  ['typed crypto', type('.5', 'crypto', 3), '1.50', '0.5'],
  ['a filled balance', fill('fiat', 'crypto', '0.12345678', 33333), '0.12345678', '4115.18'],
])('switching sides and back keeps %s', (_name, entry, other, own) => {
  const switched = switchSide(entry);
  expect([switched.text, switchSide(switched).text]).toEqual([other, own]);
  expect(getExactAmounts(switchSide(switched))).toEqual(getExactAmounts(entry));
});

test.each<[AmountSide, AmountSide, number | string, string, string, string]>([
  // Decimals are cut, because one cent more than the balance would be refused.
  ['fiat', 'fiat', '1234.9996', '1234.99', '1234.99', '12.3499'],
  ['crypto', 'crypto', '0.999999999', '0.99999999', '99.99', '0.99999999'],
  ['crypto', 'crypto', 1e-8, '0.00000001', '0', '0.00000001'],
  [
    'crypto',
    'crypto',
    '123456789012.12345678',
    '123456789012.12345678',
    '12345678901212.34',
    '123456789012.12345678',
  ],
  ['fiat', 'crypto', '2.50', '250', '250', '2.5'],
  ['crypto', 'fiat', 0, '0', '0', '0'],
])(
  'in %s filling in the %s amount %s cuts surplus decimals',
  (side, filledSide, value, text, money, crypto) => {
    const entry = fill(side, filledSide, value, 100);
    expect(entry.text).toBe(text);
    expect(getExactAmounts(entry)).toEqual({ money, crypto });
  },
);

test('a filled-in amount above the length limit for typing can be shortened but not extended', () => {
  const entry = fill('crypto', 'crypto', '123456.12345678', 1);
  expect(type('9', 'crypto', 1, entry).text).toBe('123456.12345678');
  expect(type('←←', 'crypto', 1, entry).text).toBe('123456.123456');
  expect(type('←', 'fiat', 1, fill('fiat', 'fiat', '-5', 1)).text).toBe('0');
});

test('a surplus decimal does not change a filled-in balance', () => {
  const all = fill('fiat', 'crypto', '0.12345678', 33333);
  expect(getExactAmounts(type('5', 'fiat', 33333, all)).crypto).toBe('0.12345678');
});

test('only the typed side has an amount until there is a rate', () => {
  const entry = type('5', 'fiat', undefined);
  expect(getExactAmounts(entry)).toEqual({ money: '5', crypto: undefined });
  expect(formatTypedAmount(entry, 'BTC', argentina)).toBe('$ 5');
  expect(formatConvertedAmount(entry, 'BTC', argentina)).toBeUndefined();
  expect(switchSide(entry).text).toBe('0');

  expect(getExactAmounts(type('0', 'fiat', 100, entry))).toEqual({ money: '50', crypto: '0.5' });
  expect(getExactAmounts(reconvert(entry, 100))).toEqual({ money: '5', crypto: '0.05' });
  expect(reconvert(switchSide(entry), 100).text).toBe('0.05000000');
});

test.each<[string, AmountEntryState, ConversionRate, string, string | undefined, string | undefined]>([
  ['typed fiat', type('60000', 'fiat', 60_000_000), 3_000_000, '60000', '60000', '0.02'],
  ['typed crypto', type('.5', 'crypto', 100), 3, '0.5', '1.5', '0.5'],
  [
    'fiat that was typed before switching to crypto',
    switchSide(type('100', 'fiat', 40_000)),
    50,
    '2.00000000',
    '100',
    '2',
  ],
  ['typed fiat while there is no price', type('5', 'fiat', 100), undefined, '5', '5', undefined],
])('recalculates only the converted side at a new price: %s', (_name, entry, rate, text, money, crypto) => {
  const converted = reconvert(entry, rate);
  expect(converted.text).toBe(text);
  expect(getExactAmounts(converted)).toEqual({ money, crypto });
});

test.each([
  ['fiat', '1234.5', argentina, '$ 1.234,5', '12,345 BTC'],
  ['fiat', '1234.5', mexico, '$ 1,234.5', '12.345 BTC'],
  ['fiat', '5', argentina, '$ 5', '0,05 BTC'],
  ['fiat', '1.', argentina, '$ 1,', '0,01 BTC'],
  ['crypto', '.0025', argentina, '0,0025 BTC', '$ 0,25'],
  ['crypto', '12.50', mexico, '12.50 BTC', '$ 1,250.00'],
] as const)(
  'in %s the keys %s are shown as the country writes them',
  (side, keys, style, typed, converted) => {
    const entry = type(keys, side, 100);
    expect(formatTypedAmount(entry, 'BTC', style)).toBe(typed);
    expect(formatConvertedAmount(entry, 'BTC', style)).toBe(converted);
  },
);
