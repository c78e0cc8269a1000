import { toDecimal } from '@zelto/core-library';

/**
 * Rounds a change in percent to two decimals. A change that rounds to 0 is shown neither as a rise nor as a
 * fall.
 */
export function roundVariation(percent: number | string): number {
  return toDecimal(percent).toDecimalPlaces(2).toNumber() || 0;
}

type VariationColor = 'success' | 'error' | 'neutralLighter';

/** Returns the name of the theme colour for a change, for texts as well as strokes. */
export function getVariationTextColorByValue(variation: number): VariationColor {
  if (variation > 0) return 'success';
  return variation < 0 ? 'error' : 'neutralLighter';
}

export { getVariationTextColorByValue as getVariationStrokeColorByValue };
