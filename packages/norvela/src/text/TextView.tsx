import type { ComponentProps, ReactNode } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { getNewColor, type LegacyColorName } from '../theme/legacyPalette';
import type { TextColorKey } from '../theme/palettes';
import { useTheme } from '../theme/ThemeProvider';
import {
  FontSize,
  type FontSizeName,
  FontType,
  type FontTypeName,
  type TextAlignName,
  TextAlignType,
} from './typeScale';
import { withUnbrokenUnits } from './unbrokenUnits';
import { useShrinkToFit } from './useShrinkToFit';

type NativeTextProps = ComponentProps<typeof Text>;
type OfProperties = 'color' | 'fontFamily' | 'fontSize' | 'textAlign';
type Style = Omit<TextStyle, OfProperties> & { [Name in OfProperties]?: never };

export interface TextViewProps {
  children?: ReactNode;
  textColor?: TextColorKey | '';
  /** A legacy colour; it counts only while `textColor` is left at its default. */
  color?: LegacyColorName;
  fontType?: FontTypeName;
  fontSize?: FontSizeName;
  textAlign?: TextAlignName;
  /** Screen readers announce it as a heading, and jump from one to the next. */
  isHeading?: boolean;
  /** Margins, widths, line height, decoration. Colour, face, size and alignment are always those of the properties. */
  style?: StyleProp<Style>;
  nativeProps?: Omit<NativeTextProps, 'style' | 'children'>;
}

export function TextView({
  children,
  textColor = 'neutralDarker',
  color = 'Black',
  fontType = 'Regular',
  fontSize = 'SubheadlineL',
  textAlign = 'Center',
  isHeading = false,
  style,
  nativeProps,
}: TextViewProps) {
  const { theme } = useTheme();
  const size = FontSize[fontSize];
  const colorKey = textColor === 'neutralDarker' ? getNewColor[color] : textColor;

  return (
    <Text
      allowFontScaling={false}
      role={isHeading ? 'heading' : undefined}
      {...nativeProps}
      {...useShrinkToFit(nativeProps, size)}
      style={[
        style,
        {
          color: theme.textColor[colorKey || 'neutralDarker'],
          fontFamily: FontType[fontType],
          fontSize: size,
          textAlign: TextAlignType[textAlign],
        },
      ]}
    >
      {withUnbrokenUnits(children)}
    </Text>
  );
}
