import { type ComponentRef, type ReactNode, use, useEffect, useEffectEvent, useRef } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { StageContext, useIsCovered } from '../ModalHost/turns';
import { leaveFieldsOf } from './leaveFieldsOf';
import { showFocusedField } from './showFocusedField';
import { useKeyboardCover } from './useKeyboardCover';

interface AboveKeyboardProps {
  /** Others stay as they are while the keyboard stands over them. */
  isInFront?: boolean;
  /** What stands between this place and the lower edge of the window. */
  below?: number;
  children: ReactNode;
}

/**
 * Ends where the on-screen keyboard begins: both systems lay it over the window. Around every screen and every dialog,
 * so nothing in them has to know of it. What is safe is measured anew, as nothing lies below the content then.
 */
export function AboveKeyboard({ isInFront = true, below = 0, children }: AboveKeyboardProps): ReactNode {
  const isCovered = useIsCovered(use(StageContext));
  const isTypedInto = isInFront && !isCovered;
  const cover = useKeyboardCover((event) => {
    if (isTypedInto) Keyboard.scheduleLayoutAnimation(event);
  });

  const show = useEffectEvent(() => {
    if (isTypedInto) showFocusedField();
  });
  useEffect(() => {
    const subscription = Keyboard.addListener('keyboardDidShow', () => show());
    return () => subscription.remove();
  }, []);

  // The next screen's first press would only close the keyboard, and Android leaves it there until that screen stands.
  const place = useRef<ComponentRef<typeof View>>(null);
  useEffect(() => {
    const screen = place.current;
    return () => leaveFieldsOf(screen);
  }, [isInFront]);

  const paddingBottom = isTypedInto ? Math.max(0, cover - below) : 0;
  return (
    <View ref={place} pointerEvents="box-none" style={[styles.fill, { paddingBottom }]}>
      <SafeAreaProvider pointerEvents="box-none">{children}</SafeAreaProvider>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
