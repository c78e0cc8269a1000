import type { ReactNode } from 'react';
import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { NorvelaSvg, type NorvelaSvgName } from '../../icons/NorvelaSvg';
import { TextView } from '../../text/TextView';
import { FontSize } from '../../text/typeScale';
import type { TextColorKey } from '../../theme/palettes';
import { useTheme } from '../../theme/ThemeProvider';
import { Spacing } from '../../tokens/spacing';

/** Height in points of the bar in every screen's header, without the status bar. */
export const HEADER_HEIGHT = 56;
const TOUCH_AREA = 44;
const MARGIN = 8;
/** Estimated width of a letter as a share of the font size, slightly more than in most titles. */
const LETTER_WIDTH = 0.5;

interface HeaderBarProps {
  /** Shown at the start of the bar: the button that goes back or closes the screen. */
  left?: ReactNode;
  /** Shown in the bar if it fits on one line, otherwise below the bar. */
  title?: string;
  titleColor?: TextColorKey;
  right?: ReactNode;
  /** Replaces the visible title and fills the space between `left` and `right`. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The header of every screen. It keeps the back button and the title in the same place on all screens. */
export function HeaderBar({ left, title, titleColor, right, children, style }: HeaderBarProps) {
  const { width } = useWindowDimensions();
  const sideStyle = children ? styles.narrow : styles.wide;
  const availableWidth = width - 2 * (MARGIN + TOUCH_AREA);
  // The title's width is estimated, not measured: a header that grows after its first frame would push the
  // screen down.
  const titleWidth = (title ?? '').length * LETTER_WIDTH * FontSize.SubheadlineL;
  const isTitleBelow = !children && titleWidth > availableWidth;

  const heading = title ? (
    <TextView
      fontType="Bold"
      fontSize={isTitleBelow ? 'HeadelineM' : 'SubheadlineL'}
      textColor={titleColor}
      style={isTitleBelow ? styles.below : styles.title}
      isHeading
    >
      {title}
    </TextView>
  ) : null;

  return (
    <View style={[styles.header, style]}>
      <View style={styles.bar}>
        <View style={sideStyle}>{left}</View>
        {children ? (
          <View style={styles.middle}>
            {/* Phone screen readers ignore the label of a view around buttons, so an empty view has it. */}
            {title ? (
              <View accessible role="heading" aria-label={title} style={StyleSheet.absoluteFill} />
            ) : null}
            {children}
          </View>
        ) : (
          !isTitleBelow && heading
        )}
        <View style={[sideStyle, styles.right]}>{right}</View>
      </View>
      {isTitleBelow && heading}
    </View>
  );
}

interface HeaderButtonProps extends Omit<PressableProps, 'children' | 'style'> {
  name: NorvelaSvgName;
  fill: string;
  'aria-label': string;
  size?: number;
  style?: StyleProp<ViewStyle>;
}

/** In points. The chevron fills more of its square than the close cross, and looks as large at this size. */
const getIconSize = (name: NorvelaSvgName): number => (name === 'ChevronLeft' ? 16 : 24);

export function HeaderButton({ name, fill, size = getIconSize(name), style, ...rest }: HeaderButtonProps) {
  return (
    <Pressable
      role="button"
      style={({ pressed }) => [styles.button, pressed && styles.pressed, style]}
      {...rest}
    >
      <NorvelaSvg name={name} width={size} height={size} color={{ fill }} />
    </Pressable>
  );
}

/** Button at the end of a header that opens an explanation of the screen. */
export function InfoButton(props: Omit<HeaderButtonProps, 'name' | 'fill' | 'size'>) {
  const { theme } = useTheme();
  return <HeaderButton name="Info" fill={theme.textColor.neutralDarker} {...props} />;
}

const styles = StyleSheet.create({
  header: { alignSelf: 'stretch' },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: HEADER_HEIGHT,
    paddingHorizontal: MARGIN,
  },
  /** Both ends get the same width, so that the title is centred on the screen. */
  wide: { flexGrow: 1, flexShrink: 0, flexBasis: TOUCH_AREA, alignItems: 'flex-start' },
  narrow: { minWidth: TOUCH_AREA, alignItems: 'flex-start' },
  right: { alignItems: 'flex-end' },
  middle: { flex: 1, alignItems: 'center', paddingHorizontal: 8 },
  title: { flexShrink: 1, paddingVertical: Spacing.space4V },
  below: { paddingHorizontal: Spacing.space24H, paddingBottom: Spacing.space16V },
  button: {
    width: TOUCH_AREA,
    height: TOUCH_AREA,
    borderRadius: TOUCH_AREA / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.5 },
});
