import { type ComponentRef, type ReactNode, use, useEffect, useEffectEvent, useRef, useState } from 'react';
import { type ModalProps, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { AboveKeyboard } from '../AboveKeyboard/AboveKeyboard';
import { UnreadCover } from '../presses/UnreadCover';
import { AboveAllHere } from './AboveAll';
import { Backdrop } from './Backdrop';
import { DialogsAllowed } from './DialogsAllowed';
import { focusTitle } from './focusTitle';
import { PlatformModal } from './PlatformModal';
import { LEAVING_TIME, Stage, StageContext, type Turn, useIsCovered, useTurn } from './turns';

const ENTER = { duration: 280, easing: Easing.out(Easing.cubic) };
const LEAVE = { duration: LEAVING_TIME, easing: Easing.in(Easing.quad) };

export interface ModalHostProps
  extends Omit<ModalProps, 'visible' | 'onRequestClose' | 'onShow' | 'children'> {
  /** It enters when its turn has come. */
  visible: boolean;
  /** What opens by itself is a notice: it waits for everything else. An error waits for nothing. */
  turn?: Turn;
  /** It has entered. */
  onShow?: () => void;
  /** The back button, Escape and a press on the backdrop ask for it. */
  onClose: () => void;
  /** At the bottom the content slides in from below, in the centre it grows in. A whole screen slides in and leaves nothing around it. */
  placement?: 'bottom' | 'center' | 'screen';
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
  turn,
  onShow,
  children,
  ...rest
}: ModalHostProps) {
  const isAllowed = use(DialogsAllowed);
  const presence = useTurn(visible && isAllowed, turn);
  const isShown = presence === 'shown';
  const [stage] = useState(() => new Stage());
  const isCovered = useIsCovered(stage);
  const content = useRef<ComponentRef<typeof View>>(null);
  const { height } = useWindowDimensions();
  const progress = useSharedValue(0);

  const enter = useEffectEvent(() => {
    focusTitle(content.current);
    onShow?.();
  });
  useEffect(() => {
    if (presence === 'absent') progress.set(0);
    else progress.set(withTiming(isShown ? 1 : 0, isShown ? ENTER : LEAVE));
    if (isShown) enter();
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
        style={styles.stage}
        // While it leaves, the content is only a picture.
        aria-hidden={!isShown}
        pointerEvents={isShown ? 'auto' : 'none'}
      >
        {placement !== 'screen' && (
          <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: backdropColor }, backdropStyle]}>
            <Backdrop onPress={onClose} />
          </Animated.View>
        )}
        <StageContext value={stage}>
          <AboveKeyboard>
            <Animated.View
              ref={content}
              style={[styles.content, styles[placement], contentStyle]}
              pointerEvents="box-none"
            >
              {children}
            </Animated.View>
          </AboveKeyboard>
          <AboveAllHere />
        </StageContext>
        <UnreadCover sight={isShown && !isCovered} />
      </View>
    </PlatformModal>
  );
}

const styles = StyleSheet.create({
  stage: { flex: 1 },
  content: { flex: 1 },
  bottom: { justifyContent: 'flex-end' },
  screen: {},
  center: { justifyContent: 'center', paddingHorizontal: 20 },
});
