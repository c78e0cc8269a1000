import type { ComponentProps, ReactNode } from 'react';
import { Platform, type StyleProp, Text, type TextStyle } from 'react-native';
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
import { useAnnouncement } from './useAnnouncement';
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
  /** An alert and a live region are spoken as soon as they come or change. */
  nativeProps?: Omit<NativeTextProps, 'style' | 'children'>;
}

/** To the phones an alert is a text like any other, until it is a live region as well. Browsers would speak it twice. */
const livenessOf = ({ role, accessibilityLiveRegion }: NativeTextProps) =>
  accessibilityLiveRegion ?? (role === 'alert' && Platform.OS !== 'web' ? 'assertive' : undefined);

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
  const text = withUnbrokenUnits(children);
  const liveness = nativeProps && livenessOf(nativeProps);
  useAnnouncement(liveness && text);

  return (
    <Text
      allowFontScaling={false}
      role={isHeading ? 'heading' : undefined}
      {...nativeProps}
      accessibilityLiveRegion={liveness}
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
      {text}
    </Text>
  );
}
