import { unitsFor, worthOf } from './pricesModel';

test.each([
  ['0.01', '64430066.9', '644300.669'],
  ['0.1', '3', '0.3'],
  ['5', '1', '5'],
  ['5', undefined, undefined],
  ['5', '0', undefined],
  ['5', 'n/a', undefined],
])('%s units at %s are worth %s', (units, price, worth) => {
  expect(worthOf(units, price)).toBe(worth);
  if (worth) expect(unitsFor(worth, price)).toBe(units);
  else expect(unitsFor(units, price)).toBeUndefined();
});
