import { memo, type ReactNode, useState } from 'react';
import {
  Image,
  type ImageSourcePropType,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import type { TextViewProps } from '../../text/TextView';
import type { LegacyColorName } from '../../theme/legacyPalette';
import type { BgKey } from '../../theme/palettes';
import { getColor } from '../../tokens/colors';
import { Bubble, type BubblePosition } from './Bubble';

export interface TooltipProps extends Omit<PressableProps, 'children' | 'style'> {
  icon?: ImageSourcePropType;
  iconColor?: LegacyColorName;
  textBubble?: ReactNode;
  textPropsBubble?: Partial<TextViewProps>;
  positionBubble?: BubblePosition;
  bubbleBackgroundColor?: BgKey;
  widthBubble?: number;
  tooltipStyles?: StyleProp<ViewStyle>;
  /** Opacity of the icon while it is pressed. */
  opacity?: number;
}

/** Icon that opens a bubble with a text. */
export const Tooltip = memo(function Tooltip({
  icon,
  iconColor = 'Gray100',
  textBubble,
  textPropsBubble,
  positionBubble,
  bubbleBackgroundColor,
  widthBubble,
  tooltipStyles,
  opacity = 0.5,
  ...rest
}: TooltipProps) {
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={[styles.area, isOpen && styles.above, tooltipStyles]}>
      <Pressable
        role="button"
        accessibilityLabel={typeof textBubble === 'string' ? textBubble : undefined}
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        style={({ pressed }) => [styles.touch, pressed && { opacity }]}
        {...rest}
      >
        <Image
          source={icon}
          resizeMode="contain"
          alt=""
          style={[styles.icon, { tintColor: getColor(iconColor) }]}
        />
      </Pressable>
      {isOpen && (
        <Bubble
          text={textBubble}
          textProps={textPropsBubble}
          position={positionBubble}
          backgroundColor={bubbleBackgroundColor}
          widthBubble={widthBubble}
        />
      )}
    </View>
  );
});

const ICON_SIZE = 17;
const TOUCH_AREA = 44;
const touchPadding = (TOUCH_AREA - ICON_SIZE) / 2;

const styles = StyleSheet.create({
  area: { maxWidth: ICON_SIZE, justifyContent: 'center' },
  /** Keeps the open bubble above the content that follows the tooltip. */
  above: { zIndex: 1 },
  touch: { padding: touchPadding, margin: -touchPadding, borderRadius: TOUCH_AREA / 2 },
  icon: { width: ICON_SIZE, height: ICON_SIZE },
});
