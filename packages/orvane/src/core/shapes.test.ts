import { amount, count, list, record, text } from './shapes';

test.each([
  ['1500000000000000000000000', '1500000000000000000000000'],
  [0.0000001, '0.0000001'],
  ['1e-7', '0.0000001'],
  ['1e999', undefined],
  ['', undefined],
  ['N/A', undefined],
  [null, undefined],
  [{}, undefined],
])('the amount %j is read as %s', (value, read) => expect(amount(value)).toBe(read));

const tokens = record({ items: list(record({ symbol: text, units: amount }, { decimals: count })) });

test('leaves out records that lack a required field, and optional fields with an invalid value', () => {
  const whole = { symbol: 'DAI', units: '5', decimals: 18 };
  const items = [null, 'odd', { ...whole, units: 'many' }, { ...whole, decimals: -1 }, { ...whole, more: 1 }];
  expect(tokens({ items })).toEqual({ items: [{ symbol: 'DAI', units: '5' }, whole] });
});

test.each([[{ detail: 'Maintenance' }], [[]], [null], [undefined], ['<html>']])('%j is invalid', (value) =>
  expect(tokens(value)).toBeUndefined(),
);
