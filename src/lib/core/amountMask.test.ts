import {
  formatAmount,
  formatAmountInput,
  getMask,
  getPrecision,
  retypeAmount,
  unformatAmount,
} from './amountMask';
import { userFormatSettings } from './numberFormats';

test.each([
  ['AR', 'ARS', '5', '5', '5'],
  ['AR', 'ARS', '1.234,567', '1234.56', '1.234,56'],
  ['AR', 'ARS', '1234,', '1234.', '1.234,'],
  ['AR', 'ARS', '00', '0.', '0,'],
  ['AR', 'ARS', ',', '0.', '0,'],
  ['AR', 'ARS', '', '', ''],
  ['AR', 'BTC', '0,1234567891', '0.12345678', '0,12345678'],
  ['BR', 'BR', '10,129', '10.12', '10,12'],
  ['BR', 'BRL', '10,12345678', '10.12', '10,12'],
  ['MX', 'MXN', '1,234.567', '1234.56', '1,234.56'],
])('in %s %s typed as %j is %j and shows %j', (country, ticker, typed, plain, shown) => {
  userFormatSettings(country);
  const mask = getMask(ticker);
  expect(unformatAmount(typed, mask)).toBe(plain);
  expect(formatAmount(plain, mask)).toBe(shown);
});

test.each([
  ['AR', 'BTC', '', '0.00123456', '0,00123456'],
  ['MX', 'BTC', '', '0,00123456', '0.00123456'],
  ['AR', 'BTC', '', '$ 1,234.5 ', '1.234,5'],
  ['MX', 'BTC', '', '1.234,5', '1,234.5'],
  ['AR', 'BTC', '', '1234.567', '1.234,567'],
  // These may be grouping, or must be.
  ['AR', 'BTC', '', '1.234', '1.234'],
  ['MX', 'BTC', '', '1.234', '1.234'],
  ['MX', 'BTC', '', '1,234', '1,234'],
  ['AR', 'ARS', '', '1,234,567', '1.234.567'],
  ['MX', 'MXN', '', '1.234.567', '1,234,567'],
  // Into, over and beside what stands there.
  ['AR', 'ARS', '1.234', '1.234567', '1.234.567'],
  ['AR', 'ARS', '1.234', '1.2345', '12.345'],
  ['AR', 'ARS', '1.234', '1.23', '123'],
  ['AR', 'ARS', '1.234', '98.7', '98,7'],
  ['AR', 'ARS', '1.234', '1.2.34', '12,34'],
  ['AR', 'ARS', '1.234,5', '1.2.34,5', undefined],
])(
  'in %s an amount of %s in place of "%s" pasted or typed as "%s"',
  (country, ticker, before, text, shown) => {
    userFormatSettings(country);
    expect(retypeAmount(text, before, getMask(ticker))?.shown).toBe(shown);
  },
);

test.each(['ARS', 'BRL', 'BR', 'COP', 'EUR', 'MXN', 'UYU', 'USD'])('%s has cents, no more', (ticker) => {
  expect(getPrecision(ticker)).toBe(2);
});

test('a typed amount has a point, or is refused', () => {
  expect(['1,5', '1.5', '1a', ''].map(formatAmountInput)).toEqual(['1.5', '1.5', false, undefined]);
});
