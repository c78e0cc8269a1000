import { TextView, type TextViewProps } from '@zelto/norvela';

interface SectionTitleProps {
  /** Translated. */
  children: string;
  style?: TextViewProps['style'];
}

/** The heading of a widget, or of a part of a screen. */
export function SectionTitle({ children, style }: SectionTitleProps) {
  return (
    <TextView fontSize="SubheadlineL" fontType="Bold" textAlign="Left" style={style} isHeading>
      {children}
    </TextView>
  );
}
