import { type TextColorKey, useTheme } from '@zelto/norvela';

export type Change = 'gain' | 'loss' | 'none';

export function getChange(variation: number): Change {
  if (variation === 0) return 'none';
  return variation > 0 ? 'gain' : 'loss';
}

/** Returns the text colours for a gain, a loss and no change. They are readable on cards in both themes. */
export function useChangeColors(): Record<Change, TextColorKey> {
  const { themeType } = useTheme();
  return { gain: themeType === 'dark' ? 'success' : 'successDark', loss: 'error', none: 'neutralLight' };
}
