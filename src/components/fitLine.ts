import type { FontSizeName, TextViewProps } from '@zelto/norvela';

/** Settings of a text on one line that shrinks until it fits its place. */
export function useFitLine(_fontSize: FontSizeName): TextViewProps['nativeProps'] {
  return shrinkToFit;
}

const shrinkToFit = { numberOfLines: 1, adjustsFontSizeToFit: true, minimumFontScale: 0.4 };
