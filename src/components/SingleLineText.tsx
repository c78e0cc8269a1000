import { TextView, type TextViewProps } from '@zelto/norvela';

const shrinkToFit = { numberOfLines: 1, adjustsFontSizeToFit: true, minimumFontScale: 0.4 };

/** Text on one line that shrinks to fit its place, so that an amount is never cut off. */
export const SingleLineText = ({ nativeProps, ...text }: TextViewProps) => (
  <TextView nativeProps={{ ...shrinkToFit, ...nativeProps }} {...text} />
);
