import { type TextColorKey, useTheme } from '@zelto/norvela';

export type Change = 'gain' | 'loss' | 'none';

export function changeOf(variation: number): Change {
  if (variation === 0) return 'none';
  return variation > 0 ? 'gain' : 'loss';
}

/** The colours of what has risen, fallen or stood still, in shades that can be read on a card of either theme. */
export function useChangeTones(): Record<Change, TextColorKey> {
  const { themeType } = useTheme();
  return { gain: themeType === 'dark' ? 'success' : 'successDark', loss: 'error', none: 'neutralLight' };
}
