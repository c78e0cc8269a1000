import { type ComponentRef, type ReactNode, use, useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  Keyboard,
  type KeyboardEvent,
  Platform,
  StyleSheet,
  TextInput,
  useWindowDimensions,
  View,
} from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { StageContext, useIsCovered } from '../ModalHost/turns';
import { showFocusedField } from './showFocusedField';

/** Android tells only once, when its keyboard begins to move. */
const [SHOWS, HIDES] =
  Platform.OS === 'android'
    ? (['keyboardDidShow', 'keyboardDidHide'] as const)
    : (['keyboardWillShow', 'keyboardWillHide'] as const);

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
  const { height } = useWindowDimensions();
  const isCovered = useIsCovered(use(StageContext));
  const [keyboardTop, setKeyboardTop] = useState(() => Keyboard.metrics()?.screenY);
  const isTypedInto = isInFront && !isCovered;

  const follow = useEffectEvent((event: KeyboardEvent, top?: number) => {
    if (isTypedInto) Keyboard.scheduleLayoutAnimation(event);
    setKeyboardTop(top);
  });
  const show = useEffectEvent(() => {
    if (isTypedInto) showFocusedField();
  });
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener(SHOWS, (event) => follow(event, event.endCoordinates.screenY)),
      Keyboard.addListener(HIDES, (event) => follow(event)),
      Keyboard.addListener('keyboardDidShow', () => show()),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);

  // The next screen's first press would only close the keyboard, and Android leaves it there until that screen stands.
  const place = useRef<ComponentRef<typeof View>>(null);
  useEffect(() => {
    const screen = place.current;
    return () => {
      const field = TextInput.State.currentlyFocusedInput();
      if (field && screen?.contains(field)) field.blur();
    };
  }, [isInFront]);

  // iPhones that fade instead of moving say 0 for a keyboard that isn't there.
  const covered = isTypedInto && keyboardTop ? Math.max(0, height - keyboardTop - below) : 0;
  return (
    <View ref={place} pointerEvents="box-none" style={[styles.fill, { paddingBottom: covered }]}>
      <SafeAreaProvider pointerEvents="box-none">{children}</SafeAreaProvider>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
