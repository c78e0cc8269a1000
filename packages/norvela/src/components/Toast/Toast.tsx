import { memo, useEffect, useEffectEvent, useRef } from 'react';
import {
  AccessibilityInfo,
  Platform,
  Pressable,
  StyleSheet,
  useWindowDimensions,
  type ViewProps,
} from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { TextView } from '../../text/TextView';
import { useTheme } from '../../theme/ThemeProvider';
import { Spacing } from '../../tokens/spacing';
import { useKeyboardCover } from '../AboveKeyboard/useKeyboardCover';
import { useIsInDialog } from '../ModalHost/dialogQueue';
import { PressGuard } from '../presses/PressGuard';

/**
 * Height in points of the two large buttons at the bottom of a screen, with their margins. Toasts rest above
 * the buttons.
 */
const BUTTONS_HEIGHT = 170;
/**
 * Position of a toast at the top, for places where buttons can be anywhere further down, such as a dialog.
 * `restingPlace` is a share of the window's height, `start` is in points.
 */
const AT_TOP = { restingPlace: 0.07, start: -100 };
const SLIDE_IN = { stiffness: 104, damping: 16, mass: 1 };
/** In milliseconds. `delay` and `after` count from the moment at which the toast was first shown. */
const FADE_IN = { delay: 200, duration: 800 };
const FADE_OUT = { after: 4500, duration: 500 };
const SLIDE_OUT = { after: 4800, duration: 2000 };

export interface ToastProps extends ViewProps {
  showToast?: boolean;
  textToast?: string;
  showOnPressText?: boolean;
  onPressText?: string;
  onPress?: () => void;
  /**
   * When the toast was first shown, in milliseconds since 1970. If it is mounted again elsewhere, only the
   * rest of its time is left.
   */
  shownAt?: number;
  /**
   * Shows the toast at the top, for screens with a keypad where toasts normally rest. In a dialog it is
   * always at the top.
   */
  atTop?: boolean;
  /** Called when the toast's time is over. */
  onClose?: () => void;
}

export const Toast = memo(function Toast({
  showToast = false,
  textToast,
  showOnPressText = false,
  onPressText,
  onPress,
  shownAt = 0,
  atTop = false,
  onClose,
  ...rest
}: ToastProps) {
  const { theme, themeType } = useTheme();
  const { height } = useWindowDimensions();
  const isAtTop = useIsInDialog() || atTop;
  const keyboardHeight = useKeyboardCover();
  /** Outside the window, where the toast begins and ends. */
  const hiddenTop = isAtTop ? AT_TOP.start : height;
  const top = useSharedValue(hiddenTop);
  /** Measured height of the toast, which grows with the message. */
  const cardHeight = useSharedValue(0);
  const opacity = useSharedValue(0);
  const timers = useRef<ReturnType<typeof setTimeout>[]>([]);

  const slideOut = useEffectEvent(() => {
    top.set(withTiming(hiddenTop, { duration: SLIDE_OUT.duration }));
    onClose?.();
  });

  const startAnimation = useEffectEvent(() => {
    const restingTop = isAtTop ? height * AT_TOP.restingPlace : height - BUTTONS_HEIGHT;
    // Never negative, even if the device's clock has been set back since then.
    const age = shownAt ? Math.max(0, Date.now() - shownAt) : 0;
    const isNew = age < FADE_IN.delay;
    const fadeIn = () => withDelay(FADE_IN.delay, withTiming(1, { duration: FADE_IN.duration }));
    const fadeOut = () => withTiming(0, { duration: FADE_OUT.duration });

    top.set(isNew ? withSpring(restingTop, SLIDE_IN) : restingTop);
    opacity.set(isNew ? fadeIn() : 1);
    timers.current.push(
      setTimeout(() => opacity.set(fadeOut()), FADE_OUT.after - age),
      setTimeout(() => slideOut(), SLIDE_OUT.after - age),
    );
  });

  useEffect(() => {
    if (showToast) startAnimation();
  }, [showToast]);

  // Hiding the toast doesn't stop its timers, only unmounting does.
  useEffect(() => () => timers.current.splice(0).forEach(clearTimeout), []);

  useEffect(() => {
    // The other platforms announce live regions by themselves.
    if (showToast && textToast && Platform.OS === 'ios') {
      AccessibilityInfo.announceForAccessibility(textToast);
    }
  }, [showToast, textToast]);

  const animatedStyle = useAnimatedStyle(() => {
    const heightBelow = isAtTop ? 0 : cardHeight.get() + keyboardHeight;
    return { opacity: opacity.get(), transform: [{ translateY: top.get() - heightBelow }] };
  });

  if (!showToast) return null;

  return (
    <Animated.View
      role="alert"
      aria-live="polite"
      onLayout={({ nativeEvent }) => cardHeight.set(nativeEvent.layout.height)}
      style={[
        styles.card,
        { backgroundColor: themeType === 'dark' ? theme.gray[100] : theme.bg.neutralDarkest },
        animatedStyle,
      ]}
      {...rest}
    >
      <TextView
        fontType="Bold"
        fontSize="BodyS"
        textColor="neutralLightest"
        textAlign="Left"
        style={styles.message}
      >
        {textToast}
      </TextView>
      {showOnPressText && (
        <Pressable
          role="button"
          onPress={onPress}
          style={({ pressed }) => [styles.touch, pressed && styles.pressed]}
        >
          <TextView fontType="Bold" fontSize="BodyS" textColor="neutralLightest">
            {onPressText}
          </TextView>
        </Pressable>
      )}
      <PressGuard sight={textToast} />
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 1,
    marginHorizontal: Spacing.space20H,
    padding: 20,
    borderRadius: 10,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Spacing.space16H,
  },
  message: { flexShrink: 1 },
  touch: { padding: 16, margin: -16 },
  pressed: { opacity: 0.5 },
});
