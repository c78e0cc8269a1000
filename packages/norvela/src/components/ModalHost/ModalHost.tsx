import { type ReactNode, use, useEffect } from 'react';
import { Modal, type ModalProps, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { label } from '../../labels';
import { DialogsAllowed } from './DialogsAllowed';
import { LEAVING_TIME, useTurn } from './turns';

const ENTER = { duration: 280, easing: Easing.out(Easing.cubic) };
const LEAVE = { duration: LEAVING_TIME, easing: Easing.in(Easing.quad) };

export interface ModalHostProps extends Omit<ModalProps, 'visible' | 'onRequestClose' | 'children'> {
  visible: boolean;
  /** The back button, Escape and a press on the backdrop ask for it. */
  onClose: () => void;
  /** At the bottom the content slides in from below, in the centre it grows in. */
  placement?: 'bottom' | 'center';
  backdropColor?: string;
  backdropOpacity?: number;
  children?: ReactNode;
}

/** The stage of every dialog and sheet: one platform modal with a dimmed backdrop. */
export function ModalHost({
  visible,
  onClose,
  placement = 'center',
  backdropColor = 'black',
  backdropOpacity = 0.5,
  children,
  ...rest
}: ModalHostProps) {
  const isAllowed = use(DialogsAllowed);
  const mounted = useTurn(visible);
  const { height } = useWindowDimensions();
  const progress = useSharedValue(0);

  useEffect(() => {
    if (mounted) progress.set(withTiming(visible ? 1 : 0, visible ? ENTER : LEAVE));
    else progress.set(0);
  }, [mounted, visible, progress]);

  const backdropStyle = useAnimatedStyle(() => ({ opacity: progress.get() * backdropOpacity }));
  const contentStyle = useAnimatedStyle(() =>
    placement === 'bottom'
      ? { transform: [{ translateY: (1 - progress.get()) * height }] }
      : { opacity: progress.get(), transform: [{ scale: 0.94 + 0.06 * progress.get() }] },
  );

  if (!mounted || !isAllowed) return null;
  return (
    <Modal
      transparent
      animationType="none"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onClose}
      {...rest}
    >
      <View
        style={styles.stage}
        // While it leaves, the content is only a picture.
        aria-hidden={!visible}
        pointerEvents={visible ? 'auto' : 'none'}
      >
        <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: backdropColor }, backdropStyle]}>
          <Pressable
            role="button"
            aria-label={label('close')}
            tabIndex={-1}
            style={StyleSheet.absoluteFill}
            onPress={onClose}
          />
        </Animated.View>
        <Animated.View style={[styles.content, styles[placement], contentStyle]} pointerEvents="box-none">
          {children}
        </Animated.View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  stage: { flex: 1 },
  content: { flex: 1 },
  bottom: { justifyContent: 'flex-end' },
  center: { justifyContent: 'center', paddingHorizontal: 20 },
});
