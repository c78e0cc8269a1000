import { Loader, Spacing, TextView } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { Keyboard } from '@/components/Keyboard';
import { INPUT_NUMBER_KEYS } from '@/components/keypadKeys';
import { PIN_DIGITS } from '../services/pinEntry';
import { PinDots } from './PinDots';

interface PinKeypadProps {
  digits?: number;
  pin?: string;
  onChange: (key: string) => void;
  /** The backspace was held. */
  onClear: () => void;
  error?: string | null;
  /** A spinner in place of the dots. */
  loading?: boolean;
  biometric?: boolean;
  onBiometricPress?: () => void;
}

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
  return (
    <View style={styles.pad}>
      <View style={styles.entry}>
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
      <Keyboard
        keys={INPUT_NUMBER_KEYS}
        onPress={onChange}
        clearAll={onClear}
        biometric={biometric}
        onBiometricPress={onBiometricPress}
        containerStyle={styles.keys}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  pad: { flex: 1, width: '100%', alignItems: 'center' },
  entry: { height: 48, justifyContent: 'center' },
  error: { minHeight: 24, marginVertical: Spacing.space8V },
  keys: { maxWidth: 360, maxHeight: 360 },
});
