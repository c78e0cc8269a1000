import { checkFees, toFees, toTyped } from './customGasModel';

const typed = { limit: '21000', maxFee: '30', tip: '2' };

test.each([
  ['what the network takes', {}, undefined, true],
  ['the highest limit', { limit: '7920027' }, undefined, true],
  ['more than that', { limit: '7920028' }, 'gas_limit_error', false],
  ['less than the lowest', { limit: '20999' }, 'gas_limit_error', false],
  ['a tip above the whole', { tip: '31' }, 'lower_than_priority_error', false],
  ['less than the network takes', { maxFee: '19.9' }, 'lower_than_network_error', false],
  ['no tip', { tip: '' }, undefined, true],
  ['a text that is no number', { maxFee: '1.2.3' }, undefined, false],
  ['nothing', { limit: '' }, undefined, false],
])('own fees: %s', (_, change, error, canSave) => {
  const found = checkFees({ ...typed, ...change }, '20000000000');
  expect(found.canSave).toBe(canSave);
  expect((found.limitError ?? found.maxFeeError)?.endsWith(error ?? '-')).toBe(error ? true : undefined);
});

test('fees are typed in gwei and kept in wei', () => {
  const fees = toFees({ ...typed, maxFee: '1.5' });
  expect(fees).toEqual({
    customGasLimit: '21000',
    customMaxFee: '1500000000',
    customMaxPriorityFee: '2000000000',
  });
  expect(toTyped(fees)).toEqual({ ...typed, maxFee: '1.5' });
});
