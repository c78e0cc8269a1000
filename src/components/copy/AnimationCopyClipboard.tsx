import { FontType, NorvelaSvg, type NorvelaSvgName, useTheme } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import Animated, {
  Easing,
  interpolate,
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { useCopy } from './useCopy';

interface AnimationCopyClipboardProps
  extends Omit<PressableProps, 'children' | 'onPress' | 'disabled' | 'style'> {
  copy: string | number;
  isSecret?: boolean;
  /** Text before the icon. Pressing it copies too. */
  leftText?: string;
  /** Replaces `leftText` after copying, until the next press is possible. */
  copiedText?: string;
  leftTextStyle?: StyleProp<TextStyle>;
  containerStyles?: StyleProp<ViewStyle>;
  toastText?: string;
  /** Called before the text is copied. */
  onPressCopy?: () => void;
  icon?: NorvelaSvgName;
  /** Style of the icon's touch area. */
  style?: StyleProp<ViewStyle>;
}

const ANIMATION_MS = 2000;
/** How long further presses are ignored after copying. */
const LOCKED_MS = 6000;
const ICON_SIZE = 16;

/** The check mark replaces the icon in the first tenth of the animation. The icon returns at the very end. */
const KEYFRAMES = [0, 0.1, 0.99, 1];

export function AnimationCopyClipboard({
  copy,
  isSecret = false,
  leftText,
  copiedText = leftText,
  leftTextStyle,
  containerStyles,
  toastText,
  onPressCopy,
  icon = 'Copy',
  style,
  ...iconButtonProps
}: AnimationCopyClipboardProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { copyWithToast, copySecret } = useCopy();
  const [isCopied, setCopied] = useState(false);
  const progress = useSharedValue(0);

  useEffect(() => {
    if (!isCopied) return;
    const timer = setTimeout(() => setCopied(false), LOCKED_MS);
    return () => clearTimeout(timer);
  }, [isCopied]);

  const { primary, success } = theme.textColor;
  const iconStyle = useAnimatedStyle(() => ({
    opacity: interpolate(progress.get(), KEYFRAMES, [1, 0, 0, 1]),
  }));
  const checkStyle = useAnimatedStyle(() => ({
    opacity: interpolate(progress.get(), KEYFRAMES, [0, 1, 1, 0]),
    transform: [{ translateY: interpolate(progress.get(), KEYFRAMES, [-ICON_SIZE, 0, 0, 0]) }],
  }));
  const textStyle = useAnimatedStyle(() => ({
    color: interpolateColor(progress.get(), KEYFRAMES, [primary, success, success, primary]),
  }));

  const handlePress = async () => {
    onPressCopy?.();
    const copyToClipboard = isSecret ? copySecret : copyWithToast;
    const hasSucceeded = await copyToClipboard(String(copy), toastText);
    if (!hasSucceeded) return;
    setCopied(true);
    progress.set(0);
    progress.set(withTiming(1, { duration: ANIMATION_MS, easing: Easing.linear }));
  };

  return (
    <View style={[styles.row, containerStyles]}>
      {leftText === undefined ? null : (
        <Pressable role="button" disabled={isCopied} onPress={handlePress} hitSlop={{ top: 14, bottom: 14 }}>
          <Animated.Text allowFontScaling={false} style={[styles.text, textStyle, leftTextStyle]}>
            {isCopied ? copiedText : leftText}
          </Animated.Text>
        </Pressable>
      )}
      <Pressable
        role="button"
        aria-label={t('copy')}
        hitSlop={14}
        {...iconButtonProps}
        disabled={isCopied}
        onPress={handlePress}
        style={({ pressed }) => [pressed && styles.pressed, style]}
      >
        <Animated.View style={iconStyle}>
          <NorvelaSvg name={icon} width={ICON_SIZE} height={ICON_SIZE} color={{ fill: primary }} />
        </Animated.View>
        <Animated.View style={[StyleSheet.absoluteFill, checkStyle]}>
          <NorvelaSvg name="CheckCircle" width={ICON_SIZE} height={ICON_SIZE} color={{ fill: success }} />
        </Animated.View>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { fontFamily: FontType.Bold, fontSize: 12 },
  pressed: { opacity: 0.9 },
});
