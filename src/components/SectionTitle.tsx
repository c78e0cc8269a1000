import { TextView } from '@zelto/norvela';
import type { StyleProp, TextStyle } from 'react-native';

interface SectionTitleProps {
  /** Translated. */
  children: string;
  style?: StyleProp<TextStyle>;
}

/** The heading of a widget, or of a part of a screen. */
export function SectionTitle({ children, style }: SectionTitleProps) {
  return (
    <TextView fontSize="SubheadlineL" fontType="Bold" textAlign="Left" style={style} isHeading>
      {children}
    </TextView>
  );
}
