import { type ComponentRef, type ReactNode, use, useEffect, useEffectEvent, useRef, useState } from 'react';
import { type ModalProps, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { Headings, HeadingsContext } from '../../text/headings';
import { AboveKeyboard } from '../AboveKeyboard/AboveKeyboard';
import { PressGuard } from '../presses/PressGuard';
import { Backdrop } from './Backdrop';
import { DialogsAllowedContext } from './DialogsAllowedContext';
import {
  type DialogPriority,
  DialogQueue,
  DialogQueueContext,
  LEAVING_TIME,
  useDialogQueue,
  useIsCovered,
} from './dialogQueue';
import { focusTitle } from './focusTitle';
import { PlatformModal } from './PlatformModal';
import { TopLayer } from './TopLayer';

const OPENING = { duration: 280, easing: Easing.out(Easing.cubic) };
const CLOSING = { duration: LEAVING_TIME, easing: Easing.in(Easing.quad) };

export interface BaseModalProps
  extends Omit<ModalProps, 'visible' | 'onRequestClose' | 'onShow' | 'children'> {
  /** Whether the dialog should be open. It waits for its turn if another dialog is open. */
  visible: boolean;
  /** A dialog that opens by itself is a "notice" and waits for all others. An "error" waits only for other errors. */
  priority?: DialogPriority;
  /** Called when the dialog appears. */
  onShow?: () => void;
  /**
   * Called by the back button, Escape, the escape gesture of VoiceOver or a press on the backdrop, so that the
   * caller closes the dialog.
   */
  onClose: () => void;
  /** Whether nothing else closes the dialog. Screen readers then offer the backdrop as a "Close" button. */
  lacksCloseButton?: boolean;
  /**
   * "bottom" slides in from below, "center" fades in and grows, and "screen" slides in from below and fills
   * the window, without a backdrop.
   */
  placement?: 'bottom' | 'center' | 'screen';
  backdropColor?: string;
  backdropOpacity?: number;
  children?: ReactNode;
}

/** The basis of every dialog and bottom sheet: a native modal with a dimmed backdrop. */
export function BaseModal({
  visible,
  onClose,
  lacksCloseButton = false,
  placement = 'center',
  backdropColor = 'black',
  backdropOpacity = 0.5,
  priority,
  onShow,
  children,
  ...rest
}: BaseModalProps) {
  const isAllowed = use(DialogsAllowedContext);
  const presence = useDialogQueue(visible && isAllowed, priority);
  const isShown = presence === 'shown';
  /** For the dialogs that open from this dialog. */
  const [innerQueue] = useState(() => new DialogQueue());
  const isCovered = useIsCovered(innerQueue);
  const [headings] = useState(() => new Headings());
  const contentRef = useRef<ComponentRef<typeof View>>(null);
  const { height } = useWindowDimensions();
  /** Goes from 0 to 1 while the dialog opens, and back while it closes. */
  const progress = useSharedValue(0);

  const handleShow = useEffectEvent(() => {
    const cancelFocus = focusTitle(headings, contentRef);
    onShow?.();
    return cancelFocus;
  });
  useEffect(() => {
    if (presence === 'absent') progress.set(0);
    else progress.set(withTiming(isShown ? 1 : 0, isShown ? OPENING : CLOSING));
    return isShown ? handleShow() : undefined;
  }, [presence, isShown, progress]);

  const backdropStyle = useAnimatedStyle(() => ({ opacity: progress.get() * backdropOpacity }));
  const contentStyle = useAnimatedStyle(() =>
    placement === 'center'
      ? { opacity: progress.get(), transform: [{ scale: 0.94 + 0.06 * progress.get() }] }
      : { transform: [{ translateY: (1 - progress.get()) * height }] },
  );

  if (presence === 'absent') return null;
  return (
    <PlatformModal
      transparent
      animationType="none"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onClose}
      {...rest}
    >
      <View
        style={styles.window}
        // Keeps its native view, which receives the escape gesture.
        collapsable={false}
        onAccessibilityEscape={onClose}
        // While the dialog closes, its content is still visible, but can't be used.
        aria-hidden={!isShown}
        pointerEvents={isShown ? 'auto' : 'none'}
      >
        {placement !== 'screen' && (
          <Animated.View
            aria-hidden={!lacksCloseButton}
            style={[StyleSheet.absoluteFill, { backgroundColor: backdropColor }, backdropStyle]}
          >
            <Backdrop onPress={onClose} />
          </Animated.View>
        )}
        <DialogQueueContext value={innerQueue}>
          <AboveKeyboard>
            <Animated.View
              ref={contentRef}
              style={[styles.content, styles[placement], contentStyle]}
              pointerEvents="box-none"
            >
              <HeadingsContext value={headings}>{children}</HeadingsContext>
            </Animated.View>
          </AboveKeyboard>
          <TopLayer />
        </DialogQueueContext>
        <PressGuard sight={isShown && !isCovered} />
      </View>
    </PlatformModal>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1 },
  content: { flex: 1 },
  bottom: { justifyContent: 'flex-end' },
  screen: {},
  center: { justifyContent: 'center', paddingHorizontal: 20 },
});
