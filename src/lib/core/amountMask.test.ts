import { formatAmount, formatAmountInput, getMask, unformatAmount } from './amountMask';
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

test('a typed amount has a point, or is refused', () => {
  expect(['1,5', '1.5', '1a', ''].map(formatAmountInput)).toEqual(['1.5', '1.5', false, undefined]);
});
