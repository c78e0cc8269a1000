import { Pressable, type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { TextView } from '../../text/TextView';
import type { BgKey, TextColorKey, Theme } from '../../theme/palettes';
import { useTheme, useThemeAwareObject } from '../../theme/ThemeProvider';
import { useStateFromProp } from '../useStateFromProp';

export const NorvelaSegmentedButtonSize = { Large: 'Large', Small: 'Small' } as const;
export const NorvelaSegmentedButtonType = { Primary: 'Primary', Trade: 'Trade' } as const;
type SegmentedType = keyof typeof NorvelaSegmentedButtonType;

export interface Segment {
  title: string;
  onPress?: () => void;
  disabled?: boolean;
  /** Whether this segment is selected. */
  onFocus?: boolean;
  id?: string | number;
}

interface NorvelaSegmentedButtonProps extends ViewProps {
  /** A new array resets the selection, so pass the same array as long as nothing changes. */
  data: Segment[];
  type?: SegmentedType;
  size?: keyof typeof NorvelaSegmentedButtonSize;
  contentContainerStyle?: StyleProp<ViewStyle>;
}

/** Space between the segments and the control's edge, in points. It belongs to their touch area. */
const HIT_SLOP = { top: 5, bottom: 5 };

function getSegmentColors(
  type: SegmentedType,
  index: number,
  { onFocus, disabled }: Segment,
): [BgKey | null, TextColorKey] {
  if (type === 'Trade') {
    if (onFocus && index === 0) return ['successLight', 'successDark'];
    if (onFocus && index === 1) return ['errorLighter', 'error'];
    return [null, 'neutralLight'];
  }
  const text = onFocus ? 'primaryDark' : 'neutralLight';
  if (disabled) return ['neutralDark', text];
  return [onFocus ? 'primaryLightest' : null, text];
}

export function NorvelaSegmentedButton({
  data,
  type = 'Primary',
  size = 'Large',
  style,
  contentContainerStyle,
  ...rest
}: NorvelaSegmentedButtonProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const [segments, setSegments] = useStateFromProp(data);

  const handleSelect = (selected: Segment) => {
    selected.onPress?.();
    setSegments(segments.map((segment) => ({ ...segment, onFocus: segment === selected })));
  };

  return (
    <View role="radiogroup" style={[styles.outer, style]} {...rest}>
      <View style={[styles.row, contentContainerStyle, styles[size], styles[type]]}>
        {segments.map((segment, index) => {
          const [background, textColor] = getSegmentColors(type, index, segment);
          return (
            <Pressable
              key={segment.id ?? index}
              role="radio"
              aria-checked={Boolean(segment.onFocus)}
              disabled={segment.disabled}
              hitSlop={HIT_SLOP}
              style={({ pressed }) => [
                styles.segment,
                background && { backgroundColor: theme.bg[background] },
                pressed && styles.pressed,
              ]}
              onPress={() => handleSelect(segment)}
            >
              <TextView
                fontSize="BodyM"
                fontType="Bold"
                textColor={textColor}
                nativeProps={{ numberOfLines: 1 }}
              >
                {segment.title}
              </TextView>
            </Pressable>
          );
        })}
      </View>
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    outer: { backgroundColor: theme.bg.base },
    row: {
      flexDirection: 'row',
      justifyContent: 'center',
      gap: 4,
      padding: 4,
      borderWidth: 1,
      borderColor: theme.stroke.neutralLighter,
    },
    Small: { height: 44 },
    Large: { height: 52 },
    Primary: { borderRadius: 8 },
    Trade: { borderRadius: 12 },
    pressed: { opacity: 0.5 },
    segment: { flex: 1, justifyContent: 'center', borderRadius: 8 },
  });
