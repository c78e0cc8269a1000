import { renderHook } from '@testing-library/react-native';
import { userFormatSettings } from '@/lib/core/numberFormats';
import { useFormatPercentage, useFormatPrice } from './useFormatAmount';

test.each([
  ['AR', '64430066.9', 'ARS', '64.430.066,90 ARS'],
  ['MX', '1183715.756', 'MXN', '1,183,715.75 MXN'],
  ['AR', '0.019567', 'USD', '0,01956 USD'],
  ['BR', '0.5', 'BRL', 'BRL 0,50'],
  ['AR', '0.0000000000123', 'BTC', '0,0000000000123 BTC'],
])('in %s a price of %s %s reads %s', async (country, price, currency, text) => {
  userFormatSettings(country);
  const { result } = await renderHook(useFormatPrice);
  expect(result.current({ price, currency })).toBe(text);
});

test('shares have the marks of the amounts beside them', async () => {
  userFormatSettings('AR');
  const { result } = await renderHook(useFormatPercentage);
  expect([result.current('1234.50'), result.current(-3.25)]).toEqual(['1.234,50 %', '-3,25 %']);
});
