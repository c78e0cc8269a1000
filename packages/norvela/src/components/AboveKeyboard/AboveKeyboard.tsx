import { type ComponentRef, type ReactNode, use, useEffect, useEffectEvent, useRef } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { DialogQueueContext, useIsCovered } from '../ModalHost/dialogQueue';
import { blurFieldsIn } from './blurFieldsIn';
import { showFocusedField } from './showFocusedField';
import { useKeyboardCover } from './useKeyboardCover';

interface AboveKeyboardProps {
  /** Whether this screen is in front. Screens behind it keep their size while the keyboard is open. */
  isFocused?: boolean;
  /** Height of what lies between this view and the window's lower edge, such as the tab bar, in points. */
  below?: number;
  children: ReactNode;
}

/**
 * Keeps its content above the on-screen keyboard, which Android and iOS both lay over the window. The content
 * of every screen and every `BaseModal` is wrapped in this component, so it needs no code for the keyboard.
 * The safe area is measured again inside, because above the keyboard there is no lower inset.
 */
export function AboveKeyboard({ isFocused = true, below = 0, children }: AboveKeyboardProps): ReactNode {
  const isCovered = useIsCovered(use(DialogQueueContext));
  /** Whether the keyboard, when it is open, belongs to a field in this view. */
  const hasKeyboard = isFocused && !isCovered;
  const coveredHeight = useKeyboardCover((event) => {
    if (hasKeyboard) Keyboard.scheduleLayoutAnimation(event);
  });

  const handleKeyboardShow = useEffectEvent(() => {
    if (hasKeyboard) showFocusedField();
  });
  useEffect(() => {
    const subscription = Keyboard.addListener('keyboardDidShow', () => handleKeyboardShow());
    return () => subscription.remove();
  }, []);

  // Leaving a screen closes the keyboard. Otherwise the first press on the next screen would only close the
  // keyboard, and Android would keep the keyboard open until the next screen has appeared.
  const viewRef = useRef<ComponentRef<typeof View>>(null);
  useEffect(() => {
    const screen = viewRef.current;
    return () => blurFieldsIn(screen);
  }, [isFocused]);

  const paddingBottom = hasKeyboard ? Math.max(0, coveredHeight - below) : 0;
  return (
    <View ref={viewRef} pointerEvents="box-none" style={[styles.fill, { paddingBottom }]}>
      <SafeAreaProvider pointerEvents="box-none">{children}</SafeAreaProvider>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
