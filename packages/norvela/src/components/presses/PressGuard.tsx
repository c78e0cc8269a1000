import { StyleSheet, View } from 'react-native';
import { useAccidentalTapGuard } from './useAccidentalTapGuard';

/**
 * Invisible cover that blocks presses on what has just appeared, until the customer has had time to read it.
 * It must be the last child of the view that it covers.
 */
export const PressGuard = ({ sight }: { sight: unknown }) =>
  useAccidentalTapGuard(sight) ? <View style={styles.cover} /> : null;

const styles = StyleSheet.create({ cover: { ...StyleSheet.absoluteFill, zIndex: 20_000 } });
