import { roundVariation } from './priceVariations';

test.each([
  ['1.005', 1.01],
  [-3.254, -3.25],
  ['0.004', 0],
  [-0.004, 0],
])('a change of %s percent is rounded to %d', (percent, told) => {
  expect(roundVariation(percent)).toBe(told);
});
