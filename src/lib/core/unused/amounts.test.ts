import { userFormatSettings } from '../numberFormats';
import {
  extractCurrency,
  extractCurrencyPair,
  formatAmountInput,
  formatPrice,
  formatValue,
  formatValueDecimal,
  formatVariationByValue,
  getFiatSymbolForCountry,
  numberWithCommas,
  removeRudandantZeros,
  sanitizeDustAmount,
  valueToStringPercentage,
} from './amounts';

test.each([
  [1234567.5, 'AR', true, '1.234.567,5 ARS'],
  [1234567.5, 'AR', false, '1234567,5 ARS'],
  [1234567.5, 'MX', true, '1,234,567.5 ARS'],
  [0.00000065, undefined, false, '0,00000065 ARS'],
])('writes the price %s in %s (fiat: %s) as %s', (value, country, isFiat, text) => {
  expect(formatPrice({ value, symbol: 'ARS', country, isFiat })).toBe(text);
});

test.each([
  [0.29, 2, 0.29],
  [1.999, 2, 1.99],
  [-1.5, 0, 1],
  // A network fee of 0.00001 at a rate of 0.05. JavaScript writes the product as 5e-7, which must not be read
  // as 5.
  [0.00001 * 0.05, 2, 0],
  [0.00000065, 8, 0.00000065],
  ['about 3.456', 2, 3.45],
  ['none', 2, 0],
  [undefined, 2, 0],
])('%s cut to %s decimals is %s', (value, decimals, cut) => {
  expect(formatValueDecimal(value, decimals)).toBe(cut);
});

test('formats numbers', () => {
  expect(['0.50', '100.000', '0.000', '007', '100'].map((text) => removeRudandantZeros(text))).toEqual([
    '0.5',
    '100',
    '0',
    '7',
    '100',
  ]);
  expect([valueToStringPercentage(0.29), numberWithCommas(1234567)]).toEqual(['29%', '1,234,567']);
  expect([0, 2.5, -1].map(formatVariationByValue)).toEqual(['0%', '+2.5%', '-1%']);
});

test('the format of an amount depends on its currency', () => {
  userFormatSettings('AR');
  expect([formatValue(0.5, 'USDC'), formatValue(0.5, 'USDT')]).toEqual(['0.50', '0,5']);
  expect(['BR', 'BRL'].map(getFiatSymbolForCountry)).toEqual(['R$', undefined]);
});

test('finds the last of several entries for a currency', () => {
  const rates = ['BTC_ARS', 'BTC_ARS', 'BTC_USD'].map((ticker, place) => ({ ticker, place }));
  expect(extractCurrencyPair(rates, 'BTC', 'ARS')?.place).toBe(1);
  expect(extractCurrency(rates, 'BTC_ARS')?.place).toBe(1);
});

test('replaces a comma by a point, and refuses letters', () => {
  expect(['1,5', '1.5', '1a', ''].map(formatAmountInput)).toEqual(['1.5', '1.5', false, undefined]);
});

test.each([
  ['0.0000009', 0],
  ['0.000001', 0.000001],
  ['12.5abc', 12.5],
  ['abc', 0],
  [-0.00000001, 0],
  [-12.5, -12.5],
  [Number.NaN, 0],
  [1e21, 0],
  [null, 0],
])('the amount %s is %s without dust', (value, amount) => {
  expect(sanitizeDustAmount(value)).toBe(amount);
});
