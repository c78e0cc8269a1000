import { Loader, Spacing, TextView } from '@zelto/norvela';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useHideFromRecording } from '@/app/shared/useHideFromRecording';
import { Keyboard } from '@/components/Keyboard';
import { INPUT_NUMBER_KEYS } from '@/components/keypadKeys';
import { PIN_DIGITS } from '../services/pinEntry';
import { PinDots } from './PinDots';

interface PinKeypadProps {
  digits?: number;
  pin?: string;
  onChange: (key: string) => void;
  /** Called when the backspace key is held down. */
  onClear: () => void;
  error?: string | null;
  /** Whether a spinner is shown instead of the dots. */
  loading?: boolean;
  biometric?: boolean;
  onBiometricPress?: () => void;
}

/** Dots for the typed digits of a PIN, its error message, and the keys. */
export function PinKeypad({
  digits = PIN_DIGITS,
  pin = '',
  onChange,
  onClear,
  error = null,
  loading = false,
  biometric = false,
  onBiometricPress,
}: PinKeypadProps) {
  useHideFromRecording();

  return (
    <ScrollView
      style={styles.pad}
      contentContainerStyle={styles.content}
      alwaysBounceVertical={false}
      keyboardShouldPersistTaps="handled"
    >
      <View style={styles.entry}>
        <View style={styles.dots}>
          {loading ? (
            <Loader width={40} height={40} />
          ) : (
            <PinDots digits={digits} pin={pin} error={Boolean(error)} />
          )}
        </View>
        <TextView
          fontSize="BodyM"
          textColor="error"
          style={styles.error}
          nativeProps={{ accessibilityLiveRegion: 'assertive', role: 'alert' }}
        >
          {error ?? ' '}
        </TextView>
      </View>
      <Keyboard
        keys={INPUT_NUMBER_KEYS}
        onPress={onChange}
        clearAll={onClear}
        biometric={biometric}
        onBiometricPress={onBiometricPress}
        containerStyle={styles.keys}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  pad: { flex: 1, width: '100%' },
  /**
   * In split screen the window can be too short for the keypad. The keypad scrolls then, so that its keys
   * aren't covered by the elements below.
   */
  content: { flex: 1, minHeight: 280, alignItems: 'center' },
  entry: { flexGrow: 1, justifyContent: 'center' },
  dots: { height: 48, justifyContent: 'center' },
  error: { minHeight: 24, marginVertical: Spacing.space8V },
  /** At the bottom, within reach of the thumb. On a short screen the keys are less high. */
  keys: { flexGrow: 0, flexShrink: 1, flexBasis: 340, maxWidth: 360, marginBottom: Spacing.space20V },
});
