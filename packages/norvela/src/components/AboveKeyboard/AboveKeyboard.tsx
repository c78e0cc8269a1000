import { type ComponentRef, type ReactNode, use, useEffect, useEffectEvent, useRef } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { StageContext, useIsCovered } from '../ModalHost/turns';
import { leaveFieldsOf } from './leaveFieldsOf';
import { showFocusedField } from './showFocusedField';
import { useKeyboardCover } from './useKeyboardCover';

interface AboveKeyboardProps {
  /** Whether this screen is in front. Screens behind it keep their size while the keyboard is open. */
  isInFront?: boolean;
  /** Height of what lies between this view and the window's lower edge, such as the tab bar, in points. */
  below?: number;
  children: ReactNode;
}

/**
 * Ends its content where the on-screen keyboard begins, because Android and iOS both lay the keyboard over
 * the window. Every screen and every dialog is wrapped in it, so their content needs no code for the
 * keyboard. The safe area is measured again inside, because it has no lower inset above the keyboard.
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

  // Leaving a screen closes the keyboard. Otherwise the first press on the next screen would only close the
  // keyboard, and Android would keep the keyboard open until the next screen has appeared.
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
