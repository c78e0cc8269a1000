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

/** Of every screen's header, without what the status bar takes. */
export const HEADER_HEIGHT = 56;
const TOUCH_AREA = 44;
const GLYPH = 24;
const MARGIN = 8;
/** Of a title's letters, as a share of their height: a little more than most titles take. */
const LETTER_WIDTH = 0.5;

interface HeaderBarProps {
  /** At its start: the way back, or out. */
  left?: ReactNode;
  /** In the bar when one line holds it, else below. */
  title?: string;
  titleColor?: TextColorKey;
  right?: ReactNode;
  /** In sight in place of the title, from one end to the other. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The header of every screen, so that the way back and the title never change their place. */
export function HeaderBar({ left, title, titleColor, right, children, style }: HeaderBarProps) {
  const { width } = useWindowDimensions();
  const end = children ? styles.narrow : styles.wide;
  const room = width - 2 * (MARGIN + TOUCH_AREA);
  // Counted, not measured: a header that grows after its first frame would push the screen down.
  const isLong = !children && (title ?? '').length * LETTER_WIDTH * FontSize.SubheadlineL > room;
  const heading = title ? (
    <TextView
      fontType="Bold"
      fontSize={isLong ? 'HeadelineM' : 'SubheadlineL'}
      textColor={titleColor}
      style={isLong ? styles.below : styles.title}
      isHeading
    >
      {title}
    </TextView>
  ) : null;
  return (
    <View style={[styles.header, style]}>
      <View style={styles.bar}>
        <View style={end}>{left}</View>
        {children ? (
          <View style={styles.middle}>
            {/* Phones speak no label of what lies around buttons. */}
            {title ? (
              <View accessible role="heading" aria-label={title} style={StyleSheet.absoluteFill} />
            ) : null}
            {children}
          </View>
        ) : (
          !isLong && heading
        )}
        <View style={[end, styles.right]}>{right}</View>
      </View>
      {isLong && heading}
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

export function HeaderButton({ name, fill, size = GLYPH, style, ...rest }: HeaderButtonProps) {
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

/** At the end of a header: explains the screen. */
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
  /** Both ends get the same, so the title stands in the middle of the screen. */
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
