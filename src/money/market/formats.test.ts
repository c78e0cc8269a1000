import { formatAsPercentage, formatWithDecimals, getVariationPricePorcent } from './formats';

test.each([
  [1234.5, 2, 'USDT', '1.234,50 USDT'],
  ['0.000012345', 6, '', '0,000012'],
  [1999.999, 2, '', '2.000,00'],
])('%s with %d decimals reads %s%s', (value, decimals, suffix, text) => {
  expect(formatWithDecimals(value, decimals, suffix)).toBe(text);
});

test.each([
  [110, 100, '10,00 %'],
  [99.5, 100, '-0,50 %'],
  [110, 0, '0,00 %'],
  [0, 0, '0,00 %'],
])('a price of %d after %d has moved by %s', (price, reference, text) => {
  expect(formatAsPercentage(getVariationPricePorcent(price, reference))).toBe(text);
});
