import { TextView, type TextViewProps } from '@zelto/norvela';
import { splitBoldText } from './referralsModel';

interface TextViewFormatProps extends TextViewProps {
  /** Parts between `<b>` tags are shown in bold. */
  text: string;
  boldProps?: Partial<TextViewProps>;
}

export function TextViewFormat({ text, boldProps, ...textProps }: TextViewFormatProps) {
  if (!text) return null;
  return (
    <TextView {...textProps}>
      {splitBoldText(text).map(({ text: piece, isBold }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the pieces of a text never change places.
        <TextView key={index} {...textProps} {...(isBold && { fontType: 'Bold', ...boldProps })}>
          {piece}
        </TextView>
      ))}
    </TextView>
  );
}
