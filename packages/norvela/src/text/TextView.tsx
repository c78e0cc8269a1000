import { type ComponentProps, type ReactNode, use } from 'react';
import { Platform, type StyleProp, Text, type TextStyle } from 'react-native';
import { getNewColor, type LegacyColorName } from '../theme/legacyPalette';
import { getMutedColor, type TextColorKey } from '../theme/palettes';
import { useTheme } from '../theme/ThemeProvider';
import { HeadingsContext } from './headings';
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
/** Styles that `TextView` sets from its own properties, so that callers can't set them by `style`. */
type FixedStyleName = 'color' | 'fontFamily' | 'fontSize' | 'textAlign';
type Style = Omit<TextStyle, FixedStyleName> & { [Name in FixedStyleName]?: never };

export interface TextViewProps {
  children?: ReactNode;
  /** `muted` is for what stands in an empty amount field, such as a zero. */
  textColor?: TextColorKey | 'muted' | '';
  /** A legacy colour, used only if `textColor` has its default value. */
  color?: LegacyColorName;
  fontType?: FontTypeName;
  fontSize?: FontSizeName;
  textAlign?: TextAlignName;
  /** Screen readers announce the text as a heading, and can jump from one heading to the next. */
  isHeading?: boolean;
  /**
   * Margins, widths, line height and decoration. Colour, font, size and alignment are set only by the
   * properties above.
   */
  style?: StyleProp<Style>;
  /**
   * Further properties of the native text. Screen readers announce an alert or a live region as soon as it
   * appears or changes.
   */
  nativeProps?: Omit<NativeTextProps, 'style' | 'children'>;
}

/**
 * `nativeProps` of the text above a field that has the same label, so that iPhones don't read it twice. Android
 * must read it: of a field with a text or placeholder, TalkBack reads only that, not the label.
 */
export const silentLabel = { accessible: false } as const;

/** Phones announce an alert only if it is also a live region. Browsers would then announce it twice. */
function getLiveRegion({ role, accessibilityLiveRegion }: NativeTextProps) {
  const isPhoneAlert = role === 'alert' && Platform.OS !== 'web';
  return accessibilityLiveRegion ?? (isPhoneAlert ? 'assertive' : undefined);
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
  const { theme, themeType } = useTheme();
  const size = FontSize[fontSize];
  const colorKey = textColor === 'neutralDarker' ? getNewColor[color] : textColor;
  const text = withUnbrokenUnits(children);
  const liveRegion = nativeProps && getLiveRegion(nativeProps);
  useAnnouncement(liveRegion && text);
  const shrinkToFitProps = useShrinkToFit(nativeProps, size);
  // Browsers find the headings in the page. They ignore the ref's clean-up, so removed headings would pile up.
  const headings = isHeading && Platform.OS !== 'web' ? use(HeadingsContext) : undefined;

  return (
    <Text
      ref={headings?.ref}
      allowFontScaling={false}
      role={isHeading ? 'heading' : undefined}
      {...nativeProps}
      accessibilityLiveRegion={liveRegion}
      {...shrinkToFitProps}
      style={[
        style,
        {
          color:
            colorKey === 'muted' ? getMutedColor(themeType) : theme.textColor[colorKey || 'neutralDarker'],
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
