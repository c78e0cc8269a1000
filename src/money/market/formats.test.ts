import { updateAmountField } from '@/lib/core/amountField';
import { getSettingByCountry } from '@/lib/core/numberFormats';
import { EMPTY_FIELD, typeKeys } from '@/testing/typeKeys';
import {
  calculatedPorcent,
  createMarketMask,
  formatAsPercentage,
  formatCash,
  formatTruncated,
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
])('formats %s with %d decimals and the suffix "%s" as "%s"', (value, decimals, suffix, text) => {
  expect(formatWithDecimals(value, decimals, suffix)).toBe(text);
});

test.each([
  [999.99, '999,9900'],
  [1_000, '1,00K'],
  [2_500_000, '2,50M'],
  ['7000000000000', '7,00T'],
  [Number.NaN, ''],
])('formats %s in short form as "%s"', (value, text) => {
  expect(formatCash(value, 4)).toBe(text);
});

test.each([
  [110, 100, '10,00%', 'success'],
  [99.999, 100, '-0,00%', 'error'],
  [100.0000001, 100, '0,00%', 'success'],
  [110, 0, '0,00%', 'success'],
  [0, 0, '0,00%', 'success'],
])('a price of %d, compared with %d, has changed by %s', (price, reference, text, color) => {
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

test('formats a date by a pattern, in which a single Y stands for the full year', () => {
  expect(getFormatDate(new Date(2026, 2, 7, 9, 5), 'D/MM/Y - HH:mm')).toBe('7/03/2026 - 09:05');
});

test('never rounds up an amount that the customer has', () => {
  expect(formatTruncated('0.001279485', 8, 'BTC')).toBe('0,00127948 BTC');
});

describe.each(['BR', 'ES', 'AR', 'MX'])('in a field of the market, for a customer from %s', (country) => {
  const settings = getSettingByCountry(country);
  const isMexican = country === 'MX';
  test.each([
    // The order book separates thousands by a point. But in Mexico, a point separates decimals in fields with
    // three or more of them, such as the amount here.
    ['69.000', '69.000', isMexican ? '69,000' : '69.000'],
    ['1.234', '1.234', isMexican ? '1,234' : '1.234'],
    // In Mexico, a comma separates thousands in fields with fewer than three decimals, such as the price
    // here.
    ['1,234', isMexican ? '1.234' : '1,23', '1,234'],
    ['69,000', isMexican ? '69.000' : '69,00', '69,000'],
    ['0.001', '0,00', '0,001'],
    ['0,001', '0,00', '0,001'],
    ['1234.5', '1.234,5', '1.234,5'],
    ['1.234,5', '1.234,5', '1.234,5'],
    ['1,234.5', '1.234,5', '1.234,5'],
    ['66.130,00', '66.130,00', '66.130,00'],
  ])('typing or pasting "%s" gives a price of %s, and pasting it an amount of %s', (text, price, amount) => {
    const priceMask = createMarketMask(settings, 2);
    const amountMask = createMarketMask(settings, 8);
    expect(typeKeys(text, priceMask).shown).toBe(price);
    expect(updateAmountField(text, EMPTY_FIELD, priceMask)?.shown).toBe(price);
    expect(updateAmountField(text, EMPTY_FIELD, amountMask)?.shown).toBe(amount);
  });

  test.each(['1.125', '1,125'])('typing "%s" gives an amount of 1,125', (text) => {
    expect(typeKeys(text, createMarketMask(settings, 8)).shown).toBe('1,125');
  });

  test.each([
    ['7.795', 7.77, '7,795'],
    ['7,795', 7.77, '7,795'],
    ['64.390', 64_000, '64.390'],
    ['64,390', 64_000, '64.390'],
    ['7 795', 7.77, '7.795'],
  ])('typing or pasting "%s" for a coin that costs %d gives a price of %s', (text, expectedAmount, price) => {
    const mask = { ...createMarketMask(settings, 3), expectedAmount };
    const pasted = updateAmountField(text, EMPTY_FIELD, mask);
    expect([pasted?.shown, typeKeys(text, mask).shown]).toEqual([price, price]);
  });

  test.each([
    ['1234', '1.334', '1334'],
    ['1234567', '1.876.543', '1876543'],
  ])('%s coins, changed to "%s" by replacing digits, become %s', (keys, text, amount) => {
    const mask = createMarketMask(settings, 8);
    expect(updateAmountField(text, typeKeys(keys, mask), mask)?.amount).toBe(amount);
  });

  test('deleting the decimal separator of 1.234 coins leaves the thousands', () => {
    const mask = createMarketMask(settings, 8);
    expect(updateAmountField('1.234', typeKeys('1234,', mask), mask)?.amount).toBe('1234');
  });

  test('deleting a decimal never turns the others into thousands, whatever the market price is', () => {
    const mask = { ...createMarketMask(settings, 4), expectedAmount: 1_000 };
    const typed = typeKeys('1,2345', mask);
    expect(['1,234', '1,345'].map((rest) => updateAmountField(rest, typed, mask)?.shown)).toEqual([
      '1,234',
      '1,345',
    ]);
  });
});
