import { TextView, type TextViewProps } from '@zelto/norvela';
import { piecesOf } from './referralsModel';

interface TextViewFormatProps extends TextViewProps {
  /** Parts between `<b>` tags are shown in bold. */
  text: string;
  boldProps?: Partial<TextViewProps>;
}

/** Text with bold parts. */
export function TextViewFormat({ text, boldProps, ...look }: TextViewFormatProps) {
  if (!text) return null;
  return (
    <TextView {...look}>
      {piecesOf(text).map(({ text: piece, isBold }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the pieces of a text never change places.
        <TextView key={index} {...look} {...(isBold && { fontType: 'Bold', ...boldProps })}>
          {piece}
        </TextView>
      ))}
    </TextView>
  );
}
