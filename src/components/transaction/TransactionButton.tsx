import { HeaderHeightContext } from '@react-navigation/elements';
import { useNavigation } from '@react-navigation/native';
import {
  FontType,
  getColor,
  type Theme,
  useButtonPressGuard,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { use, useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, {
  Easing,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';

/** Outcomes of a payment, named like the back end's statuses of transactions. */
export const States = {
  COM: 'COM',
  /** Cancelled or failed. */
  CAN: 'CAN',
  /** Accepted and still under way. */
  PRO: 'PRO',
} as const;
export type States = keyof typeof States;

interface TransactionButtonProps {
  text?: string;
  /**
   * Sends the payment and resolves with its outcome, or with undefined if the outcome is unknown. "unsent":
   * nothing was sent, so the button can be pressed again. "left": the customer has gone to another screen
   * meanwhile and was told the outcome there.
   */
  onPress: () => Promise<States | 'unsent' | 'left' | undefined>;
  onFinish: (outcome: States | undefined) => void;
  loading?: boolean;
  disabled?: boolean;
  /** See `terms` of `NorvelaButton`. */
  terms?: unknown;
}

const SUCCESS_ANIMATION_MS = 2000;
const BUTTON_HEIGHT = 48;
const SIDE_MARGIN = 24;

/**
 * Button that sends a payment only once. After that it stays disabled whatever the outcome: another attempt
 * needs a new screen. If the payment succeeds, a colour fills the screen before `onFinish` is called.
 */
export function TransactionButton({
  text,
  onPress,
  onFinish,
  loading = false,
  disabled = false,
  terms,
}: TransactionButtonProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const setHeaderColor = useHeaderColor();
  const successAnimation = useSuccessAnimation();
  // A ref, because a second tap can come before the first one has been rendered.
  const isPressed = useRef(false);
  const [phase, setPhase] = useState<'ready' | 'waiting' | 'completed' | 'over'>('ready');
  const [result, setResult] = useState<{ outcome: States | undefined }>();

  const isPressBlocked = useButtonPressGuard(loading ? undefined : text, !disabled && terms);

  const handlePress = async () => {
    if (isPressed.current || isPressBlocked) return;

    isPressed.current = true;
    setPhase('waiting');
    const outcome = await runPayment(onPress);
    if (outcome === 'unsent') {
      isPressed.current = false;
      setPhase('ready');
      return;
    }
    if (outcome === 'left') return;

    setResult({ outcome });
    setPhase(outcome === States.COM ? 'completed' : 'over');
    if (outcome !== States.COM) return;
    setHeaderColor(theme.bg.success);
    successAnimation.start();
  };

  // Called after the next render, when `onFinish` sees the state that the caller has set in `onPress`.
  const reportOutcome = useEffectEvent(onFinish);
  useEffect(() => {
    if (!result) return;
    if (result.outcome !== States.COM) {
      reportOutcome(result.outcome);
      return;
    }
    // The timer is never cleared: a customer who goes back must still learn that the money was sent.
    setTimeout(() => reportOutcome(States.COM), SUCCESS_ANIMATION_MS);
  }, [result]);

  const isInactive = disabled || phase === 'over';
  const isWaiting = phase === 'waiting' || (phase === 'ready' && loading);
  const idleBackground = isInactive ? styles.off : styles.main;
  const background = phase === 'completed' ? styles.success : idleBackground;

  return (
    <View style={styles.place}>
      <Pressable
        role="button"
        disabled={disabled || phase !== 'ready'}
        pointerEvents={isPressBlocked ? 'none' : 'auto'}
        onPress={handlePress}
      >
        <Animated.View style={[styles.pill, background, successAnimation.pillStyle]}>
          {isWaiting ? (
            <ActivityIndicator size="small" color={theme.gray[50]} accessibilityLabel={text} />
          ) : (
            <Animated.Text
              allowFontScaling={false}
              numberOfLines={1}
              style={[styles.label, isInactive && styles.labelOff, successAnimation.labelStyle]}
            >
              {text}
            </Animated.Text>
          )}
        </Animated.View>
      </Pressable>
    </View>
  );
}

/** Runs the action. If it rejects, the payment counts as failed, so that the screen isn't blocked. */
async function runPayment(
  action: TransactionButtonProps['onPress'],
): ReturnType<TransactionButtonProps['onPress']> {
  try {
    return await action();
  } catch {
    return States.CAN;
  }
}

/** Returns a function that replaces the screen's header with an empty one of the given colour. */
function useHeaderColor() {
  const navigation = useNavigation();
  const height = use(HeaderHeightContext);
  return (backgroundColor: string) =>
    navigation.setOptions({ header: () => <View style={{ height, backgroundColor }} /> });
}

/** Animates the button: it widens briefly, shrinks to a dot, and the dot grows to fill the screen. */
function useSuccessAnimation() {
  const windowSize = useWindowDimensions();
  const progress = useSharedValue(0);
  const buttonWidth = windowSize.width - 2 * SIDE_MARGIN;
  const coverScale = (2 * Math.hypot(windowSize.width, windowSize.height)) / BUTTON_HEIGHT;

  const pillStyle = useAnimatedStyle(() => ({
    width: interpolate(
      progress.get(),
      [0, 0.1, 0.2, 0.6, 0.7, 1],
      [buttonWidth, buttonWidth + SIDE_MARGIN, buttonWidth, 36, BUTTON_HEIGHT, BUTTON_HEIGHT],
    ),
    transform: [{ scale: interpolate(progress.get(), [0, 0.6, 0.7, 1], [1, 1, 0.5, coverScale]) }],
  }));
  const labelStyle = useAnimatedStyle(() => ({
    opacity: interpolate(progress.get(), [0, 0.5, 1], [1, 0, 0]),
  }));
  const start = () =>
    progress.set(withTiming(1, { duration: SUCCESS_ANIMATION_MS, easing: Easing.inOut(Easing.quad) }));
  return { pillStyle, labelStyle, start };
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    place: { alignItems: 'center', zIndex: 100 },
    pill: {
      height: BUTTON_HEIGHT,
      borderRadius: BUTTON_HEIGHT / 2,
      alignItems: 'center',
      justifyContent: 'center',
    },
    main: { backgroundColor: getColor('Main') },
    off: { backgroundColor: theme.bg.neutralDark },
    success: { backgroundColor: theme.bg.success },
    label: { color: theme.gray[50], fontFamily: FontType.Bold, fontSize: 14 },
    labelOff: { color: theme.textColor.disabled },
  });
