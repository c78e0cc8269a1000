import { maxValue, minLength, minValue, validateIdNumberFromType, validateNumber } from './validators';

const error = 'fails';
const none = undefined;

// Null: the gateway has no such limit. Undefined or NaN: the gateway is unknown.
test.each<[unknown, unknown, unknown, unknown]>([
  [10, 9.99, error, none],
  [10, '10', none, none],
  [10, '0', error, none],
  [10, 0, none, none],
  [10, '', none, none],
  [10, 10.01, none, error],
  ['0.3', 0.1 + 0.2, none, error],
  [0, 5, none, none],
  [-1, 5, none, none],
  [null, 5, none, none],
  [undefined, 5, error, error],
  [Number.NaN, 5, error, error],
  [Number.POSITIVE_INFINITY, 5, error, none],
])('limit %s, amount %s: minValue gives %s, maxValue %s', (bound, value, belowMinimum, aboveMaximum) => {
  expect([minValue(bound, value, error), maxValue(bound, value, error)]).toEqual([
    belowMinimum,
    aboveMaximum,
  ]);
});

test('accepts an empty text of any length', () => {
  expect([minLength('', 3, error), minLength('ab', 3, error)]).toEqual([none, error]);
});

test.each<[string, (value: string, error: string) => string | undefined, string, string]>([
  ['number', validateNumber, '', '1.5'],
  ['CNPJ', (...given) => validateIdNumberFromType('CNPJ', ...given), '12.345.678/0001-95', '12345'],
])('%s: accepts a valid value and refuses an invalid one', (_name, validate, good, bad) => {
  expect([validate(good, error), validate(bad, error)]).toEqual([none, error]);
});

test('accepts any number if the document has no rule', () => {
  expect(validateIdNumberFromType(null, 'x', error)).toBe(none);
});
