import { TextView } from '@zelto/norvela';
import { Image, Platform, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { unlockMethodTouchID } from '@/assets/bitmaps/unlock';
import { i18n } from '@/i18n/i18n';
import { playHaptic } from '@/platform/haptics';

export const INPUT_DECIMAL_KEYS = '123456789.0←';
/** The blank is the biometric key. */
export const INPUT_NUMBER_KEYS = '123456789 0←';
export const BACKSPACE_KEY = '←';
const BIOMETRIC_KEY = ' ';

interface KeyboardProps {
  /** One key for each character, three to a row. */
  keys?: string;
  onPress: (key: string) => void;
  /** The backspace was held. */
  clearAll?: () => void;
  biometric?: boolean;
  onBiometricPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
}

const feel = () => {
  if (Platform.OS === 'ios') playHaptic('keyboardPress');
};

/** The on-screen keypad of amounts and PINs. */
export function Keyboard({
  keys = INPUT_DECIMAL_KEYS,
  onPress,
  clearAll,
  biometric = false,
  onBiometricPress,
  containerStyle,
}: KeyboardProps) {
  return (
    <View style={[styles.keypad, containerStyle]}>
      {[...keys].map((key) => {
        const isBiometric = key === BIOMETRIC_KEY;
        return (
          <Pressable
            key={key}
            testID={`input-keyboard-${key}`}
            aria-label={spokenName(key)}
            role="button"
            disabled={isBiometric && !biometric}
            aria-hidden={isBiometric && !biometric}
            style={({ pressed }) => [styles.key, pressed && styles.pressed]}
            onPress={() => {
              if (isBiometric) {
                onBiometricPress?.();
                return;
              }
              feel();
              onPress(key);
            }}
            onLongPress={
              isBiometric
                ? undefined
                : () => {
                    if (key !== BACKSPACE_KEY) return;
                    feel();
                    clearAll?.();
                  }
            }
          >
            {isBiometric ? (
              biometric && (
                <Image source={unlockMethodTouchID} style={styles.biometric} resizeMode="contain" />
              )
            ) : (
              <TextView fontSize="DisplayL" textColor={key === BACKSPACE_KEY ? 'error' : 'neutralDark'}>
                {key}
              </TextView>
            )}
          </Pressable>
        );
      })}
    </View>
  );
}

function spokenName(key: string): string {
  if (key === BACKSPACE_KEY) return i18n.t('keyboard_delete');
  if (key === BIOMETRIC_KEY) return i18n.t('keyboard_biometric');
  return key;
}

const styles = StyleSheet.create({
  keypad: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', minHeight: 150, width: '100%' },
  key: { width: '33.33%', height: '25%', alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.4 },
  biometric: { width: '60%', height: '60%' },
});
