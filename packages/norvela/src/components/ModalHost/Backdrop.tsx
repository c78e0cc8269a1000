import { Pressable, StyleSheet } from 'react-native';
import { useLabel } from '../../labels';

/** The area around a dialog. A press on it closes the dialog. */
export function Backdrop({ onPress }: { onPress: () => void }) {
  const getLabel = useLabel();
  return (
    <Pressable
      role="button"
      aria-label={getLabel('close')}
      style={StyleSheet.absoluteFill}
      onPress={onPress}
      // VoiceOver would press the centre instead, which can lie behind the dialog.
      onAccessibilityTap={onPress}
    />
  );
}
