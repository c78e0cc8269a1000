import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import { TextView, type TextViewProps } from '../../text/TextView';
import type { BgKey } from '../../theme/palettes';
import { useTheme } from '../../theme/ThemeProvider';
import { Spacing } from '../../tokens/spacing';

export const Positions = {
  RIGHT_CENTER: 'RIGHT_CENTER',
  LEFT_CENTER: 'LEFT_CENTER',
  TOP_CENTER: 'TOP_CENTER',
  TOP_LEFT: 'TOP_LEFT',
  TOP_RIGHT: 'TOP_RIGHT',
  BOTTOM_CENTER: 'BOTTOM_CENTER',
  BOTTOM_LEFT: 'BOTTOM_LEFT',
  BOTTOM_RIGHT: 'BOTTOM_RIGHT',
} as const;
export type BubblePosition = keyof typeof Positions;

/** Offset of the bubble from the far edge of the icon, in points. */
const DISTANCE = 35;
/** How far the arrow sticks out of the bubble, as a negative offset in points. */
const ARROW_REACH = -12;
const ARROW_WIDTH = 20;

interface Placement {
  container: ViewStyle;
  box?: ViewStyle;
  arrow: ViewStyle;
  points: 'left' | 'right' | 'up' | 'down';
}

const centredVertically: ViewStyle = { top: 0, bottom: 0, justifyContent: 'center' };
const centredHorizontally: ViewStyle = { left: 0, right: 0, alignItems: 'center' };
const middleOfHeight: ViewStyle = { top: '50%', marginTop: -ARROW_WIDTH / 2 };
const middleOfWidth: ViewStyle = { left: '50%', marginLeft: -ARROW_WIDTH / 2 };

const placements: Record<BubblePosition, Placement> = {
  RIGHT_CENTER: {
    container: { ...centredVertically, left: DISTANCE },
    arrow: { ...middleOfHeight, left: ARROW_REACH },
    points: 'left',
  },
  LEFT_CENTER: {
    container: { ...centredVertically, right: DISTANCE },
    arrow: { ...middleOfHeight, right: ARROW_REACH },
    points: 'right',
  },
  TOP_CENTER: {
    container: { ...centredHorizontally, bottom: DISTANCE },
    arrow: { ...middleOfWidth, bottom: ARROW_REACH },
    points: 'down',
  },
  TOP_RIGHT: {
    container: { bottom: DISTANCE, left: 0, marginLeft: -10 },
    arrow: { bottom: ARROW_REACH, left: 10 },
    points: 'down',
  },
  TOP_LEFT: {
    container: { bottom: DISTANCE, right: 0 },
    box: { left: 10 },
    arrow: { bottom: ARROW_REACH, right: 0 },
    points: 'down',
  },
  BOTTOM_CENTER: {
    container: { ...centredHorizontally, top: DISTANCE },
    arrow: { ...middleOfWidth, top: ARROW_REACH },
    points: 'up',
  },
  BOTTOM_LEFT: {
    container: { top: DISTANCE, right: 0 },
    box: { left: 12 },
    arrow: { top: ARROW_REACH, right: -2 },
    points: 'up',
  },
  BOTTOM_RIGHT: {
    container: { top: DISTANCE, left: 0, marginLeft: -10 },
    arrow: { top: ARROW_REACH, left: 10 },
    points: 'up',
  },
};

/** Draws a triangle from borders: only the border opposite the tip has the bubble's colour. */
function getArrowStyle(points: Placement['points'], color: string): ViewStyle {
  const sidewaysArrow = { borderTopWidth: 10, borderBottomWidth: 10 };
  const uprightArrow = { borderLeftWidth: 10, borderRightWidth: 10 };
  switch (points) {
    case 'left':
      return { ...sidewaysArrow, borderRightWidth: 13, borderRightColor: color };
    case 'right':
      return { ...sidewaysArrow, borderLeftWidth: 13, borderLeftColor: color };
    case 'up':
      return { ...uprightArrow, borderBottomWidth: 13, borderBottomColor: color };
    case 'down':
      return { ...uprightArrow, borderTopWidth: 13, borderTopColor: color };
  }
}

/**
 * Removes the alpha channel: the dark theme's greys are translucent, and what lies under the bubble would
 * show through behind its text.
 */
const removeAlpha = (color: string) => (/^#.{8}$/.test(color) ? color.slice(0, 7) : color);

interface BubbleProps extends ViewProps {
  backgroundColor?: BgKey;
  text?: ReactNode;
  position?: BubblePosition;
  textProps?: Partial<TextViewProps>;
  widthBubble?: number;
}

/** Part of `Tooltip`. */
export function Bubble({
  backgroundColor = 'neutralDarkest',
  text,
  position = 'RIGHT_CENTER',
  textProps,
  widthBubble,
  ...rest
}: BubbleProps) {
  const { theme } = useTheme();
  const color = removeAlpha(theme.bg[backgroundColor]);
  const { container, box, arrow, points } = placements[position];
  return (
    <Animated.View entering={FadeIn.duration(150)} style={[styles.container, container]} {...rest}>
      <View style={[styles.box, { backgroundColor: color, width: widthBubble }, box]}>
        <TextView
          fontSize="SubheadlineM"
          fontType="Bold"
          textColor="neutralLighter"
          textAlign="Left"
          {...textProps}
        >
          {text}
        </TextView>
      </View>
      <View style={[styles.arrow, arrow, getArrowStyle(points, color)]} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  container: { position: 'absolute', zIndex: 1 },
  box: {
    minWidth: 100,
    borderRadius: 8,
    paddingVertical: 10,
    paddingHorizontal: Spacing.space20H,
    boxShadow: '0px 4px 16px rgba(0, 0, 0, 0.25)',
  },
  arrow: { position: 'absolute', width: 0, height: 0, borderColor: 'transparent' },
});
