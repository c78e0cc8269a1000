import '../testing/mexico';
import { checkFees, formatFees, parseFees, suggestFees } from './customGasModel';
import { estimateWithTip } from './gasModel';

const typed = { limit: '51000', maxFee: '30', tip: '2' };

test.each([
  ['values that the network accepts', {}, undefined, true],
  ['the highest gas limit', { limit: '7920027' }, undefined, true],
  ['a gas limit above the highest one', { limit: '7920028' }, 'gas_limit_error', false],
  ['a gas limit below the lowest one', { limit: '20999' }, 'gas_limit_error', false],
  ['less gas than the transaction needs', { limit: '50999' }, 'gas_limit_too_low', false],
  ['a tip above the maximum fee', { tip: '31' }, 'lower_than_priority_error', false],
  ["a maximum fee below the network's lowest one", { maxFee: '19.9' }, 'lower_than_network_error', false],
  ['no tip', { tip: '' }, undefined, true],
  ["a maximum fee that isn't a number", { maxFee: '1.2.3' }, undefined, false],
  ['no gas limit', { limit: '' }, undefined, false],
])('checks fees that are set by hand: %s', (_, change, error, canSave) => {
  const found = checkFees({ ...typed, ...change }, { maxFee: '20000000000', gas: '51000' });
  expect(found.canSave).toBe(canSave);
  expect((found.limitError ?? found.maxFeeError)?.endsWith(error ?? '-')).toBe(error ? true : undefined);
});

test('converts fees from gwei, as they are typed, to wei and back', () => {
  const fees = parseFees({ ...typed, maxFee: '1.5' });
  expect(fees).toEqual({
    customGasLimit: '51000',
    customMaxFee: '1500000000',
    customMaxPriorityFee: '2000000000',
  });
  expect(formatFees(fees)).toEqual({ ...typed, maxFee: '1.5' });
});

test('suggests the fees of normal priority, which can be saved as they are', () => {
  const estimate = estimateWithTip(
    { estimate: '51000', l1Fee: '0' },
    { base: '14123456789', tip: '1000000000' },
    null,
    { network: { decimals: 18, symbol: 'ETH' }, price: '2000' },
  );
  const suggested = formatFees(suggestFees(estimate));
  expect(suggested).toEqual({ limit: '76500', maxFee: '29.75', tip: '1.5' });
  expect(checkFees(suggested, { maxFee: estimate.maxFeePerGas, gas: estimate.leastGas }).canSave).toBe(true);
});
