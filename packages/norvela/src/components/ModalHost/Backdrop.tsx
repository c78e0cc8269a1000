import { Pressable, StyleSheet } from 'react-native';
import { useLabel } from '../../labels';

/** What lies around a dialog: a press on it closes that. */
export function Backdrop({ onPress }: { onPress: () => void }) {
  const label = useLabel();
  return (
    <Pressable
      role="button"
      aria-label={label('close')}
      tabIndex={-1}
      style={StyleSheet.absoluteFill}
      onPress={onPress}
    />
  );
}
