import { addFee, amount, calculateFee, number, string } from '../index.ts';

test.each<[unknown, unknown]>([
  [amount.amountFormat(0.29, 2), '0.29'],
  [amount.amountFormat('1.999', 2), '1.99'],
  [amount.amountFormat(2.5, 0), '2'],
  [amount.amountFormat(-0.001, 2), '0.00'],
  [amount.amountFormat('1,5', 2), 'NaN'],
  [amount.cryptoAmountExtFormat(0.123456789, ','), '0,12345678'],
  [amount.cryptoAmountExtFormat(1e-7), '0.00000010'],
  [amount.cryptoAmountExtFormat('123456789012345678901.123456789'), '123456789012345678901.12345678'],
  [amount.gweiToEth(1.5e18), '1,50000000'],
])('cuts and never rounds: %s', (written, expected) => {
  expect(written).toBe(expected);
});

test.each<[unknown, unknown]>([
  [amount.cryptoToFiat(0.29, 100), '29.00'],
  [amount.cryptoToFiat('1.1', 1.1), '1.21'],
  [amount.cryptoToFiat(0, 100), 0],
  [amount.fiatToCrypto(0.3, 0.1), '3.00000000'],
  [amount.fiatToCrypto(100, '3'), '33.33333333'],
  [amount.fiatToCrypto(0, 100), 0],
  // While the rate is still loading, the result is "NaN", which fails every comparison.
  [amount.fiatToCrypto(5, undefined), 'NaN'],
  [amount.fiatToCrypto(5, 0), 'NaN'],
])('converts exactly: %s', (converted, expected) => {
  expect(converted).toBe(expected);
});

test('rounds half a cent of a fee up, and finds the amount before a fee', () => {
  const { fee, rest } = calculateFee('10.10', '5', 'ARS');
  expect([fee, rest, addFee('9.5', '5')].map(String)).toEqual(['0.51', '9.59', '10']);
});

test.each([
  [100, 95, true, false],
  [100, 90, false, false],
  [100, 10, false, false],
  [100, 5, false, true],
  [100, 101, false, false],
  [0, 0, false, false],
  [Number.POSITIVE_INFINITY, 5, false, false],
  [undefined, 5, false, false],
])('%s in total with %s left: almost full is %s, almost empty is %s', (total, remaining, isFull, isEmpty) => {
  expect([amount.isAlmostFull(total, remaining), amount.isAlmostEmpty(total, remaining)]).toEqual([
    isFull,
    isEmpty,
  ]);
});

test('writes all digits of numbers that JavaScript would write with an exponent', () => {
  expect([1.5e-7, 1e21, 12.5].map(number.bigNumber)).toEqual(['0.00000015', `1${'0'.repeat(21)}`, 12.5]);
  expect(string.numberWithThousandSeparator('1234567,891')).toBe('1.234.567,891');
});

test.each([
  ['12.5.', '12.5', '.', '12.5'],
  ['12,', '12', '.', '12.'],
  ['12.5', '12.', ',', '12,5'],
  ['12a', '12', '.', undefined],
])('typing %s after %s with the separator %s gives %s', (text, previous, separator, expected) => {
  const setValue = jest.fn();
  number.formatFloat(text, previous, separator, setValue);
  expect(setValue.mock.calls[0]?.[0]).toBe(expected);
});
