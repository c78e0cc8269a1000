import { NorvelaSkeleton } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';

/** Grey shapes in place of what is still being loaded. */
export const GenericSkeleton = () => (
  <NorvelaSkeleton>
    <View style={styles.block} />
  </NorvelaSkeleton>
);

export const IconSkeleton = () => (
  <NorvelaSkeleton>
    <View style={styles.icon} />
  </NorvelaSkeleton>
);

export const TextBlockSkeleton = () => (
  <NorvelaSkeleton>
    <View style={styles.text} />
  </NorvelaSkeleton>
);

const styles = StyleSheet.create({
  block: { width: '100%', height: 60, borderRadius: 16 },
  icon: { width: 36, height: 36, borderRadius: 18 },
  text: { width: 88, height: 20, borderRadius: 8 },
});
