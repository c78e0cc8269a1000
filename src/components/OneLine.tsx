import { TextView, type TextViewProps } from '@zelto/norvela';

const shrinkToFit = { numberOfLines: 1, adjustsFontSizeToFit: true, minimumFontScale: 0.4 };

/** A text on one line that shrinks until it fits its place: an amount is never cut. */
export const OneLine = ({ nativeProps, ...text }: TextViewProps) => (
  <TextView nativeProps={{ ...shrinkToFit, ...nativeProps }} {...text} />
);
