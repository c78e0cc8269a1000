import { Pressable, StyleSheet } from 'react-native';
import { label } from '../../labels';

/** What lies around a dialog: a press on it closes that. */
export const Backdrop = ({ onPress }: { onPress: () => void }) => (
  <Pressable
    role="button"
    aria-label={label('close')}
    tabIndex={-1}
    style={StyleSheet.absoluteFill}
    onPress={onPress}
  />
);
