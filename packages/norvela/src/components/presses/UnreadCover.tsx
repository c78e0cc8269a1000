import { StyleSheet, View } from 'react-native';
import { useUnread } from './useUnread';

interface UnreadCoverProps {
  sight: unknown;
  /** Also for what appears without a press: a stranger may let it come under a finger that is busy elsewhere. */
  always?: boolean;
}

/** The last child of what comes into sight as a whole. It lies over that, and takes its presses, until it can have been read. */
export const UnreadCover = ({ sight, always }: UnreadCoverProps) =>
  useUnread(sight, always) ? <View style={styles.cover} /> : null;

const styles = StyleSheet.create({ cover: { ...StyleSheet.absoluteFill, zIndex: 20_000 } });
