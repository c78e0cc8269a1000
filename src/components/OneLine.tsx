import { type FontSizeName, TextView, type TextViewProps } from '@zelto/norvela';
import { useFitLine } from './fitLine';

/** A text on one line that shrinks until it fits its place: an amount is never cut. */
export function OneLine({ fontSize, nativeProps, ...text }: TextViewProps & { fontSize: FontSizeName }) {
  const fitting = useFitLine(fontSize);
  return <TextView fontSize={fontSize} nativeProps={{ ...fitting, ...nativeProps }} {...text} />;
}
