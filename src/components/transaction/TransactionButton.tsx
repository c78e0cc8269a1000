import { HeaderHeightContext } from '@react-navigation/elements';
import { useNavigation } from '@react-navigation/native';
import { TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { use, useRef, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, {
  Easing,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';

/** Outcomes of a money movement, as the back end names its transactions' statuses. */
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
  /** Moves the money. */
  onPress: () => Promise<States | undefined>;
  onFinish: (outcome: States | undefined) => void;
  loading?: boolean;
  disabled?: boolean;
}

const SUCCESS_MS = 2000;
const HEIGHT = 48;
const SIDE = 24;

/**
 * Moves money once. From its press on it is dead, whatever comes of it: another attempt needs another screen.
 * A success fills the screen with its colour before `onFinish` is told.
 */
export function TransactionButton({
  text,
  onPress,
  onFinish,
  loading = false,
  disabled = false,
}: TransactionButtonProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const colorHeader = useHeaderColor();
  const success = useSuccessAnimation();
  // A second tap can come before the first one is drawn.
  const isPressed = useRef(false);
  const [phase, setPhase] = useState<'ready' | 'waiting' | 'completed' | 'over'>('ready');

  const press = async () => {
    if (isPressed.current) return;
    isPressed.current = true;
    setPhase('waiting');
    const outcome = await onPress().catch(() => States.CAN);
    if (outcome !== States.COM) {
      setPhase('over');
      onFinish(outcome);
      return;
    }
    setPhase('completed');
    colorHeader(theme.bg.success);
    success.start();
    setTimeout(() => onFinish(outcome), SUCCESS_MS);
  };

  const isIdle = phase === 'ready' || phase === 'waiting';
  const background = phase === 'completed' ? styles.success : disabled ? styles.disabled : styles.main;
  return (
    <View style={styles.place}>
      <Pressable role="button" disabled={disabled || phase !== 'ready'} onPress={press}>
        <Animated.View style={[styles.pill, background, success.pillStyle]}>
          {isIdle && (loading || phase === 'waiting') ? (
            <ActivityIndicator size="small" color={theme.gray[50]} aria-label={text} />
          ) : (
            <Animated.View style={success.labelStyle}>
              <TextView
                fontSize="BodyM"
                fontType="Bold"
                textColor={disabled ? 'disabled' : ''}
                nativeProps={{ numberOfLines: 1 }}
              >
                {text}
              </TextView>
            </Animated.View>
          )}
        </Animated.View>
      </Pressable>
    </View>
  );
}

/** Gives the screen's header one colour and nothing else. */
function useHeaderColor() {
  const navigation = useNavigation();
  const height = use(HeaderHeightContext);
  return (backgroundColor: string) =>
    navigation.setOptions({ header: () => <View style={{ height, backgroundColor }} /> });
}

/** The pill takes a breath, becomes a dot, and the dot fills the screen. */
function useSuccessAnimation() {
  const window = useWindowDimensions();
  const progress = useSharedValue(0);
  const rest = window.width - 2 * SIDE;
  const cover = (2 * Math.hypot(window.width, window.height)) / HEIGHT;

  const pillStyle = useAnimatedStyle(() => ({
    width: interpolate(
      progress.get(),
      [0, 0.1, 0.2, 0.6, 0.7, 1],
      [rest, rest + SIDE, rest, 36, HEIGHT, HEIGHT],
    ),
    transform: [{ scale: interpolate(progress.get(), [0, 0.6, 0.7, 1], [1, 1, 0.5, cover]) }],
  }));
  const labelStyle = useAnimatedStyle(() => ({
    opacity: interpolate(progress.get(), [0, 0.5, 1], [1, 0, 0]),
  }));
  const start = () =>
    progress.set(withTiming(1, { duration: SUCCESS_MS, easing: Easing.inOut(Easing.quad) }));
  return { pillStyle, labelStyle, start };
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    place: { alignItems: 'center', zIndex: 100 },
    pill: { height: HEIGHT, borderRadius: HEIGHT / 2, alignItems: 'center', justifyContent: 'center' },
    main: { backgroundColor: theme.bg.primary },
    disabled: { backgroundColor: theme.bg.neutralDark },
    success: { backgroundColor: theme.bg.success },
  });
