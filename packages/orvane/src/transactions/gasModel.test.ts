import '../testing/mexico';
import { describeSiteFees, estimateWithPrice, estimateWithTip, getAvailablePriority } from './gasModel';

const gwei = (amount: number) => `${amount}000000000`;
const prices = { network: { decimals: 18, symbol: 'ETH' }, price: '2000' };
const readings = { estimate: '21000', l1Fee: '0' };

test('the maximum fee is twice the base fee, plus the tip of the priority', () => {
  const { fields, estimatedTxFees } = estimateWithTip(
    readings,
    { base: gwei(10), tip: gwei(1) },
    null,
    prices,
  );
  expect(fields['2']).toEqual({
    gasLimit: '31500',
    maxFeePerGas: '21500000000',
    maxPriorityFeePerGas: '1500000000',
  });
  expect(estimatedTxFees['2']).toEqual({
    wei: '677250000000000',
    crypto: '0.00067725 ETH',
    usd: '1.35 USD',
  });
  expect(Object.keys(estimatedTxFees)).toEqual(['1', '2', '3']);
});

test('adds a margin to the layer-1 fee: if it rises, the whole balance can still be sent', () => {
  const { estimatedTxFees, l1Fee } = estimateWithTip(
    { ...readings, l1Fee: '1000000' },
    { base: '0', tip: '0' },
    null,
    prices,
  );
  expect(estimatedTxFees['1']?.wei).toBe('1265625');
  // The network also charges it for a transaction whose other fees the site has set.
  const siteFees = describeSiteFees({ gasLimit: '21000', gasPrice: '2' }, l1Fee, prices);
  expect(siteFees.estimatedTxFees['1']?.wei).toBe('1307625');
});

test('adds fees set by hand as a fourth priority and leaves the other three unchanged', () => {
  const custom = { customGasLimit: '21000', customMaxFee: gwei(50), customMaxPriorityFee: gwei(2) };
  const { fields, estimatedTxFees } = estimateWithTip(
    readings,
    { base: gwei(10), tip: gwei(1) },
    custom,
    prices,
  );
  expect(fields['4']).toMatchObject({ gasLimit: '21000', maxFeePerGas: gwei(50) });
  expect(estimatedTxFees['4']?.wei).toBe('1050000000000000');
  expect(fields['1']).toMatchObject({ gasLimit: '31500' });
});

test.each([
  ['too little gas', { customGasLimit: '21000' }, 'gas_limit_too_low'],
  ['a maximum fee no higher than the base fee', { customMaxFee: gwei(10) }, 'lower_than_network_error'],
  ['enough gas and a high enough fee', {}, undefined],
])(
  'never replaces fees set by hand with higher ones, but says if they are too low: %s',
  (_, change, error) => {
    const custom = {
      customGasLimit: '51000',
      customMaxFee: gwei(12),
      customMaxPriorityFee: gwei(2),
      ...change,
    };
    const estimate = estimateWithTip(
      { ...readings, estimate: '51000' },
      { base: gwei(10), tip: gwei(1) },
      custom,
      prices,
    );
    expect(getAvailablePriority(estimate, '4')).toBe('4');
    expect(estimate.fields['4'] === undefined).toBe(error !== undefined);
    expect(estimate.customFeeErrorKey).toEqual(error && expect.stringContaining(error));
  },
);

test('selects the only priority of a network with a single gas price, whichever was chosen', () => {
  expect(getAvailablePriority(estimateWithPrice(readings, gwei(5), '0x', prices), '2')).toBe('1');
});

test.each([
  ['0x', '21000'],
  ['0xa9059cbb', '25200'],
])('adds a margin to the gas of contract calls only, if there is one gas price: %s', (data, gasLimit) => {
  const { fields, estimatedTxFees } = estimateWithPrice(readings, gwei(5), data, {
    ...prices,
    price: undefined,
  });
  expect(fields).toEqual({ 1: { gasLimit, gasPrice: gwei(5) } });
  expect(estimatedTxFees['1']?.usd).toBe('- USD');
});
