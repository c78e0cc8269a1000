import { TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { type ComponentRef, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import {
  Image,
  Platform,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { unlockMethodTouchID } from '@/assets/bitmaps/unlock';
import { icon } from '@/assets/drawings/drawing';
import { useNumberFormat } from '@/lib/core/useNumberFormat';
import { type HapticPattern, playHaptic } from '@/platform/haptics';
import { BACKSPACE_KEY, BIOMETRIC_KEY, INPUT_DECIMAL_KEYS } from './keypadKeys';
import { useTypedKeys } from './typedKeys';
import { useMultiTouchKeys } from './useMultiTouchKeys';

export { INPUT_NUMBER_KEYS } from './keypadKeys';

interface KeyboardProps {
  /** One key for each character, three to a row. */
  keys?: string;
  onPress: (key: string) => void;
  /** Called after a long press of the backspace key. */
  clearAll?: () => void;
  biometric?: boolean;
  onBiometricPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
}

const Backspace = icon(
  'm560-438 91 91q9 9 21 9t21-9q9-9 9-21.5t-9-21.5l-91-90 90-90q9-9 9-21t-9-21q-9-9-21.5-9t-21.5 9l-89 90-91-91q-9-9-21-9t-21 9q-9 9-9 21.5t9 21.5l91 90-91 90q-9 9-9 21t9 21q9 9 21.5 9t21.5-9l90-90ZM350-160q-14.25 0-27-6.38-12.75-6.37-21-17.62L107-444q-12-15.68-12-35.84Q95-500 107-516l194-260q8.25-11.25 21-17.63 12.75-6.37 27-6.37h472q24.75 0 42.38 17.62Q881-764.75 881-740v520q0 24.75-17.62 42.37Q845.75-160 821-160H350Zm0-60h471v-520H350L155-480l195 260Zm138-260Z',
);

const playKeyHaptic = (pattern: HapticPattern) => {
  if (Platform.OS === 'ios') playHaptic(pattern);
};

/** On-screen keypad for amounts and PINs. In the browser, the computer's keyboard works too. */
export function Keyboard({
  keys = INPUT_DECIMAL_KEYS,
  onPress,
  clearAll,
  biometric = false,
  onBiometricPress,
  containerStyle,
}: KeyboardProps) {
  const styles = useThemeAwareObject(createStyles);
  const keypadRef = useRef<ComponentRef<typeof View>>(null);
  const characters = [...keys];
  const { decimalSeparator } = useNumberFormat();

  const handleKey = (key: string) => {
    playKeyHaptic('keyboardPress');
    onPress(key === '.' ? decimalSeparator : key);
  };
  const multiTouch = useMultiTouchKeys(characters, handleKey);
  useTypedKeys(keypadRef, (key) => {
    // A typed point or comma is accepted if the keypad has a decimal key, and is passed on unchanged. In some
    // countries it groups thousands, so the code that reads the amount decides what it means.
    const keypadKey = key === ',' ? '.' : key;
    if (key !== BIOMETRIC_KEY && characters.includes(keypadKey)) onPress(key);
  });

  const handleLongPress = (key: string) => {
    multiTouch.handleLongPress(key);
    if (key !== BACKSPACE_KEY) return;
    playKeyHaptic('impactMedium');
    clearAll?.();
  };

  return (
    <View ref={keypadRef} onLayout={multiTouch.handleLayout} style={[styles.keypad, containerStyle]}>
      {characters.map((key, index) =>
        key === BIOMETRIC_KEY ? (
          <BiometricKey key={key} enabled={biometric} onPress={onBiometricPress} />
        ) : (
          <CharacterKey
            key={key}
            character={key}
            onPress={() => multiTouch.handlePress(key)}
            onLongPress={() => handleLongPress(key)}
            {...multiTouch.getTouchHandlers(index)}
          />
        ),
      )}
    </View>
  );
}

function CharacterKey({ character, ...events }: PressableProps & { character: string }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { decimalSeparator } = useNumberFormat();
  const isBackspace = character === BACKSPACE_KEY;
  // Shows the country's decimal separator. Where points group thousands, a point would be misread.
  const label = character === '.' ? decimalSeparator : character;
  return (
    <Pressable
      testID={`input-keyboard-${character}`}
      role="button"
      aria-label={isBackspace ? t('keyboard_delete') : label}
      style={styles.key}
      {...events}
    >
      {({ pressed }) => (
        <View pointerEvents="none" style={[styles.face, pressed && styles.pressed]}>
          {isBackspace ? (
            <Backspace width={28} height={28} fill={theme.textColor.error} />
          ) : (
            <TextView fontSize="DisplayL" textColor="neutralDark">
              {label}
            </TextView>
          )}
        </View>
      )}
    </Pressable>
  );
}

function BiometricKey({ enabled, onPress }: { enabled: boolean; onPress?: () => void }) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  return (
    <Pressable
      testID={`input-keyboard-${BIOMETRIC_KEY}`}
      role="button"
      aria-label={t('keyboard_biometric')}
      aria-hidden={!enabled}
      disabled={!enabled}
      style={styles.key}
      onPress={() => onPress?.()}
    >
      {enabled && (
        <Image source={unlockMethodTouchID} style={styles.fingerprint} resizeMode="contain" alt="" />
      )}
    </Pressable>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    keypad: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', minHeight: 150, width: '100%' },
    key: { width: '33.33%', height: '25%', alignItems: 'center', justifyContent: 'center' },
    face: {
      width: '80%',
      height: '88%',
      maxHeight: 64,
      borderRadius: 16,
      alignItems: 'center',
      justifyContent: 'center',
    },
    pressed: { backgroundColor: theme.bg.neutralDark },
    fingerprint: { width: '60%', height: '60%' },
  });
