import {
  calculatedPorcent,
  formatAsPercentage,
  formatCash,
  formatWithDecimals,
  getColorPorcentage,
  getFormatDate,
  getVariationPricePorcent,
} from './formats';

test.each([
  [1234.5, 2, 'BRL', '1.234,50 BRL'],
  ['0.000012345', 6, '', '0,000012'],
  [1999.999, 2, '', '2.000,00'],
  [1e-8, 8, 'BTC', '0,00000001 BTC'],
])('%s with %d decimals reads %s%s', (value, decimals, suffix, text) => {
  expect(formatWithDecimals(value, decimals, suffix)).toBe(text);
});

test.each([
  [999.99, '999,9900'],
  [1_000, '1,00K'],
  [2_500_000, '2,50M'],
  ['7000000000000', '7,00T'],
  [Number.NaN, ''],
])('%s in short is "%s"', (value, text) => {
  expect(formatCash(value, 4)).toBe(text);
});

test.each([
  [110, 100, '10,00%', 'success'],
  [99.999, 100, '-0,00%', 'error'],
  [100.0000001, 100, '0,00%', 'success'],
  [110, 0, '0,00%', 'success'],
  [0, 0, '0,00%', 'success'],
])('a price of %d after %d has moved by %s', (price, reference, text, color) => {
  const variation = getVariationPricePorcent(price, reference);
  expect(formatAsPercentage(variation)).toBe(text);
  expect(getColorPorcentage(variation)).toBe(color);
});

test.each([
  [1, 3, '66'],
  [0, 10, '100'],
  [5, 0, '100'],
])('with %d left of %d, %s percent are done', (left, whole, text) => {
  expect(calculatedPorcent(left, whole)).toBe(text);
});

test('dates are written in the pattern of each place', () => {
  expect(getFormatDate(new Date(2026, 2, 7, 9, 5), 'D/MM/Y - HH:mm')).toBe('7/03/2026 - 09:05');
});
