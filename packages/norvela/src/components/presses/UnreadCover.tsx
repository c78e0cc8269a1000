import { StyleSheet, View } from 'react-native';
import { useUnread } from './useUnread';

/** The last child of what comes into sight as a whole. It lies over that, and takes its presses, until it can have been read. */
export const UnreadCover = ({ sight }: { sight: unknown }) =>
  useUnread(sight) ? <View style={styles.cover} /> : null;

const styles = StyleSheet.create({ cover: { ...StyleSheet.absoluteFill, zIndex: 20_000 } });
