import { FontType, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { type ReactNode, useState } from 'react';
import {
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';

interface TooltipProps {
  text: string;
  /** The second line. A bubble that can't be pressed keeps its place if it is missing. */
  subtitle?: string;
  /** The element that the bubble points at. `component` is another name for it. */
  children?: ReactNode;
  component?: ReactNode;
  isVisible?: boolean;
  onPress?: () => void;
  /** Aligns the bubble and its arrow to the right edge. */
  rightTip?: boolean;
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  arrowStyle?: StyleProp<ViewStyle>;
  subtitleStyle?: StyleProp<TextStyle>;
}

const GAP = 5;

/** Bubble below an element. It lies over the content that follows. */
export function Tooltip({
  text,
  subtitle,
  children,
  component,
  isVisible = true,
  onPress,
  rightTip = false,
  style,
  containerStyle,
  arrowStyle,
  subtitleStyle,
}: TooltipProps) {
  const styles = useThemeAwareObject(createStyles);
  const { width } = useWindowDimensions();
  const [anchorHeight, setAnchorHeight] = useState(0);
  return (
    <View style={[styles.place, style]}>
      <View onLayout={({ nativeEvent }) => setAnchorHeight(nativeEvent.layout.height)}>
        {children ?? component}
      </View>
      {isVisible && (
        <Pressable
          role={onPress ? 'button' : undefined}
          disabled={!onPress}
          onPress={() => onPress?.()}
          style={[
            styles.bubble,
            { top: anchorHeight + GAP, width: width / 2 },
            rightTip && styles.right,
            containerStyle,
          ]}
        >
          <View style={[styles.arrow, rightTip ? styles.arrowRight : styles.arrowLeft, arrowStyle]} />
          <Text allowFontScaling={false} style={styles.text}>
            {text}
          </Text>
          {subtitle || !onPress ? (
            <Text allowFontScaling={false} style={[styles.subtitle, subtitleStyle]}>
              {subtitle || ' '}
            </Text>
          ) : null}
        </Pressable>
      )}
    </View>
  );
}

const createStyles = (theme: Theme) => {
  const color = theme.green[700];
  return StyleSheet.create({
    place: { zIndex: 100 },
    bubble: { position: 'absolute', zIndex: 100, padding: 10, borderRadius: 6, backgroundColor: color },
    right: { right: 0 },
    arrow: {
      position: 'absolute',
      top: -10,
      borderWidth: 5,
      borderColor: theme.transparent,
      borderBottomColor: color,
    },
    arrowLeft: { left: 15 },
    arrowRight: { right: 15 },
    text: { fontFamily: FontType.Bold, fontSize: 14, color: theme.gray[50] },
    subtitle: { fontFamily: FontType.Regular, fontSize: 14, color: theme.gray[50] },
  });
};
