import { Configs, currencyUtils, type FormatAmountOptions, formatAmount } from '../../index.ts';

afterEach(() => Configs.setConfigs({}));

test.each<[FormatAmountOptions, string]>([
  [{ amount: 1234.5, currency: 'ARS' }, '1.234,50 ARS'],
  [{ amount: 1234.5, currency: 'ARS', numbersOnly: true }, '1.234,50'],
  [{ amount: 1234.5, currency: 'ARS', withoutDecimals: true }, '1.234 ARS'],
  [{ amount: 0.1 + 0.2, currency: 'ARS' }, '0,30 ARS'],
  [{ amount: 0.29, currency: 'ARS' }, '0,29 ARS'],
  [{ amount: 1.15, currency: 'USD' }, '1,15 USD'],
  [{ amount: -5.678, currency: 'USD' }, '-5,67 USD'],
  [{ amount: -1234.5, currency: 'USD' }, '-1.234,50 USD'],
  [{ amount: -123.5, currency: 'USD' }, '-123,50 USD'],
  [{ amount: 1234567.891, currency: 'USDT', extended: true }, '1.234.567,8910 USDT'],
  [{ amount: 100, currency: 'ZQD' }, '100,00 ZQD'],

  // Positive amounts of money below 0.01 keep their first digit other than 0. Negative ones become 0, without
  // a minus sign.
  [{ amount: 0.0049, currency: 'USD' }, '0,004 USD'],
  [{ amount: 0.0000001234, currency: 'USD' }, '0,0000001 USD'],
  [{ amount: -0.004, currency: 'USD' }, '0,00 USD'],
  [{ amount: -0, currency: 'USD' }, '0,00 USD'],
  [{ amount: -0.5, currency: 'USD', withoutDecimals: true }, '0 USD'],

  [{ amount: 2, currency: 'BTC' }, '2,00 BTC'],
  [{ amount: '2.000', currency: 'BTC' }, '2,00 BTC'],
  [{ amount: 0.123456789, currency: 'BTC' }, '0,12345678 BTC'],
  // As a float, 39.38353649 × 10^8 is 3938353648.9999995, so cutting its decimals would change the last
  // digit.
  [{ amount: 39.38353649, currency: 'BTC' }, '39,38353649 BTC'],
  [{ amount: 0.123449999, currency: 'BTC' }, '0,12345000 BTC'],
  [{ amount: 0.123456789, currency: 'BTC', cryptoExtended: false }, '0,1234 BTC'],
  [{ amount: 1.23499, currency: 'BTC', cryptoExtended: false }, '1,2350 BTC'],
  [{ amount: 1.23489, currency: 'BTC', cryptoExtended: false }, '1,2348 BTC'],
  [{ amount: -1.5, currency: 'BTC' }, '-1,50000000 BTC'],
  [{ amount: 1e-7, currency: 'BTC' }, '0,00000010 BTC'],

  [{ amount: '0.00000015', currency: 'BTC' }, '0,00000015 BTC'],
  [{ amount: '0.000000005', currency: 'BTC' }, '0,00 BTC'],
  [{ amount: '-0.0000009', currency: 'BTC' }, '0,00 BTC'],
  [{ amount: '.5', currency: 'USD' }, '0,50 USD'],
  [{ amount: '007.5', currency: 'USD' }, '7,50 USD'],
  // More digits than a float holds.
  [{ amount: '123456789012345678901.29', currency: 'ARS' }, '123.456.789.012.345.678.901,29 ARS'],

  // Invalid amounts are shown as 0, and a missing or invalid ticker is left out.
  [{ amount: '1,5', currency: 'BTC' }, '0,00 BTC'],
  [{ amount: ' 1', currency: 'USD' }, '0,00 USD'],
  [{ amount: '1e5', currency: 'USD' }, '0,00 USD'],
  [{ amount: Number.NaN, currency: 'USD' }, '0,00 USD'],
  [{ amount: 1e21, currency: 'USD' }, '0,00 USD'],
  [{ amount: null, currency: 'USD' }, '0,00 USD'],
  [{ amount: 1234.5 }, '1.234,50000000'],
  [{ amount: 1234.5, currency: 'btc' }, '1.234,50000000'],
])('%j is written as %s', (options, text) => {
  expect(formatAmount(options)).toBe(text);
});

test.each([
  ['es-AR', '1.234,50 MXN'],
  ['es', '1.234,50 MXN'],
  ['es_MX', '1.234,50 MXN'],
  ['pt', 'MXN 1.234,50'],
  ['es-CO', 'MXN 1.234,50'],
  ['es-UY', 'MXN 1.234,50'],
  ['es-ES', 'MXN 1.234,50'],
  ['en-US', 'MXN 1,234.50'],
  ['es-MX', '1,234.50 MXN'],
  ['en', '1,234.50 MXN'],
])('the locale %s writes the amount as %s', (locale, text) => {
  Configs.setConfigs({ locale });
  expect(formatAmount({ amount: 1234.5, currency: 'MXN', locale: 'fr-FR' })).toBe(text);
});

test('the locale option is used only if no locale is configured, and the decimalSeparator option always', () => {
  expect(formatAmount({ amount: 1234.5, currency: 'ARS', locale: 'en-US' })).toBe('ARS 1,234.50');
  Configs.setConfigs({ locale: 'en-US' });
  expect(formatAmount({ amount: 1234.5, currency: 'ARS', decimalSeparator: ',' })).toBe('ARS 1.234,50');
  expect(() => formatAmount({ amount: 1, decimalSeparator: ',,' })).toThrow(
    'replacementChar debe ser un único caracter.',
  );
});

test('the functions behind formatAmount can be used on their own', () => {
  expect([2.5, -2.25, 1.001, 3, Number.NaN].map(currencyUtils.extractDecimals)).toEqual([
    '0.50',
    '0.75',
    '0.00',
    0,
    undefined,
  ]);
  expect(currencyUtils.formatStringNumber('-1234567,5', ',', '.')).toBe('-1.234.567,5');
  expect(currencyUtils.cryptoAmountFormat(1.23499, ',')).toBe('1,2350');
  expect(currencyUtils.validateAmount('0.123456789')).toBe(0.12345678);
});
