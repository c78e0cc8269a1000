import { calculateUnits, calculateWorth, getChartPrices } from './pricesModel';

test.each([
  ['0.01', '64430066.9', '644300.669'],
  ['0.1', '3', '0.3'],
  ['5', '1', '5'],
  ['5', undefined, undefined],
  ['5', '0', undefined],
  ['5', 'n/a', undefined],
])('%s units at %s are worth %s', (units, price, worth) => {
  expect(calculateWorth(units, price)).toBe(worth);
  if (worth) expect(calculateUnits(worth, price)).toBe(units);
  else expect(calculateUnits(units, price)).toBeUndefined();
});

test('leaves days without a price out of the chart', () => {
  const points = ['5', '0', 7].map((buy_rate) => ({ buy_rate }));
  expect(getChartPrices({ BTC_ARS: points }, 'BTC_ARS')).toEqual([5, 7]);
});
