import type { ReactNode } from 'react';
import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { NorvelaSvg, type NorvelaSvgName } from '../../icons/NorvelaSvg';
import { TextView } from '../../text/TextView';
import type { TextColorKey } from '../../theme/palettes';
import { useTheme } from '../../theme/ThemeProvider';

/** Of every screen's header, without what the status bar takes. */
export const HEADER_HEIGHT = 56;
const TOUCH_AREA = 44;
const GLYPH = 24;
/** Two lines of a narrow phone hold no more letters of the usual size. */
const LONG_TITLE = 44;

interface HeaderBarProps {
  /** At its start: the way back, or out. */
  left?: ReactNode;
  title?: string;
  titleColor?: TextColorKey;
  right?: ReactNode;
  /** In place of the title, from one end to the other. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The header of every screen, so that the way back and the title never change their place. */
export function HeaderBar({ left, title, titleColor, right, children, style }: HeaderBarProps) {
  const end = children ? styles.narrow : styles.wide;
  return (
    <View style={[styles.bar, style]}>
      <View style={end}>{left}</View>
      {children ? (
        <View style={styles.middle}>{children}</View>
      ) : title ? (
        <TextView
          fontType="Bold"
          fontSize={title.length > LONG_TITLE ? 'SubheadlineM' : 'SubheadlineL'}
          textColor={titleColor}
          style={styles.title}
          isHeading
          nativeProps={{ numberOfLines: 2 }}
        >
          {title}
        </TextView>
      ) : null}
      <View style={[end, styles.right]}>{right}</View>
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
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'stretch',
    minHeight: HEADER_HEIGHT,
    paddingHorizontal: 8,
  },
  /** Both ends get the same, so the title stands in the middle of the screen. */
  wide: { flexGrow: 1, flexShrink: 0, flexBasis: TOUCH_AREA, alignItems: 'flex-start' },
  narrow: { minWidth: TOUCH_AREA, alignItems: 'flex-start' },
  right: { alignItems: 'flex-end' },
  middle: { flex: 1, alignItems: 'center', paddingHorizontal: 8 },
  title: { flexShrink: 1 },
  button: {
    width: TOUCH_AREA,
    height: TOUCH_AREA,
    borderRadius: TOUCH_AREA / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.5 },
});
