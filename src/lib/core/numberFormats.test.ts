import { formatAmount } from '@zelto/core-library';
import { getMask, unformatAmount } from './amountField';
import {
  defineNumberFormat,
  formatNumber,
  formatSmallCryptoValues,
  type NumberFormatName,
  subscribeToNumberStyle,
  userFormatSettings,
  withCurrencyCode,
} from './numberFormats';

test('returns an empty text before the country is known', () => {
  expect(formatNumber(5, 'fiatFormat')).toBe('');
});

test.each<[NumberFormatName, number | string, string]>([
  ['fiatFormat', 1234.56789, '$ 1.234,56'],
  ['fiatFormatWithoutTicker', 1234.56789, '1.234,56'],
  ['fiatWithoutFormat', 1234.56789, '1234.56'],
  ['countryFormat', 1234.5, '1.234,50'],
  ['cryptoFormat', 1234.56789, '1.234,5678'],
  ['cryptoFullFormat', '0.12345678901239', '0,1234567890123'],
  ['cryptoExtMediumFormat', 0.1234567, '0,123456'],
  ['cryptoExtFormat', 1234.56789, '1.234,56789'],
  ['fiatFullExtFormat', 1234.56789, '$ 1.234,56789'],

  // Rounded to three decimals, then cut to two.
  ['fiatFormat', 1234.567, '$ 1.234,56'],
  ['fiatFormat', 0.9996, '$ 1,00'],
  ['fiatFormat', 0.0099, '$ 0,01'],
  ['fiatFormat', 0.0095, '$ 0,00'],
  ['fiatFormat', '0.0095', '$ 0,00'],
  ['fiatFormat', '12345678901234567.9996', '$ 12.345.678.901.234.568,00'],
  // `cryptoFormat` only truncates, because rounding up would show coins that the customer doesn't have.
  ['cryptoFormat', 0.999996, '0,9999'],
  ['fiatFormat', -5.678, '$ -5,67'],
  ['fiatFormat', -1234, '$ -1.234,00'],
  ['fiatFormat', -0.001, '$ 0,00'],
  ['fiatFormat', 0.1 + 0.2, '$ 0,30'],

  ['cryptoFormat', 0.29, '0,29'],
  ['cryptoFormat', 1e-7, '0'],
  ['cryptoExtWithoutFormat', 1e-7, '0.0000001'],
  ['cryptoExtFormat', 0, '0'],
  ['fiatFullExtFormat', 0, '$ 0'],
  ['cryptoExtFormat', '123456789012345678901.5', '123.456.789.012.345.678.901,5'],
  ['cryptoExtFormat', 12345678.12, '12.345.678,12'],
  ['fiatFormat', Number.NaN, ''],
  ['fiatFormat', '1,5', ''],
])('in Argentina %s writes %s as %s', (name, value, text) => {
  userFormatSettings('AR');
  expect(formatNumber(value, name)).toBe(text);
});

test.each([
  ['AR', 'ARS', '$ 1.234.567,89', '1.234.567,89 ARS', 'es-AR'],
  ['BR', 'BRL', 'R$ 1.234.567,89', 'BRL 1.234.567,89', 'pt-BR'],
  ['CO', 'COP', '$ 1.234.567,89', 'COP 1.234.567,89', 'es-AR'],
  ['ES', 'EUR', '€ 1.234.567,89', 'EUR 1.234.567,89', 'es-AR'],
  ['MX', 'MXN', '$ 1,234,567.89', '1,234,567.89 MXN', 'es-MX'],
  ['UY', 'UYU', '$ 1.234.567,89', 'UYU 1.234.567,89', 'es-AR'],
  ['CL', 'CLP', '$ 1.234.567,89', 'CLP 1.234.567,89', 'es-AR'],
  [undefined, 'USD', '$ 1.234.567,89', '1.234.567,89 USD', 'es-AR'],
])('in %s all amounts in %s have the same style', (country, currency, money, amount, dateTimeFormat) => {
  const listener = jest.fn();
  const stop = subscribeToNumberStyle(listener);
  expect(userFormatSettings(country)).toMatchObject({ dateTimeFormat });
  stop();
  expect(listener).toHaveBeenCalledTimes(1);
  expect(formatNumber(1234567.891, 'fiatFormat')).toBe(money);
  expect(formatAmount({ amount: 1234567.891, currency })).toBe(amount);
  expect(withCurrencyCode(formatNumber(1234567.891, 'countryFormat'), currency)).toBe(amount);
  const typed = unformatAmount(money.replace(/^\S+ /, ''), getMask(currency));
  expect(typed).toBe('1234567.89');
});

test('a custom format gets the default for each missing option', () => {
  defineNumberFormat('share', { decimals: 1, addZerosMissing: false });
  expect([formatNumber(1250, 'share'), formatNumber(12.56, 'share')]).toEqual(['1,250', '12.5']);
});

test('the format of small amounts depends on their currency', () => {
  userFormatSettings('AR');
  const written = ['ZLT', 'USDT', 'BTC'].map((ticker) => formatSmallCryptoValues('0.1234567', ticker));
  expect(written).toEqual(['0.12', '0,123456', '0,1234567']);
});
