import { Spacing } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { ListItem } from './ListItem';

/** A list whose first page is on its way. */
export const ListSkeleton = ({ rows = 5 }: { rows?: number }) => (
  <View style={styles.list} aria-busy>
    {Array.from({ length: rows }, (_, index) => (
      <ListItem key={index} isLoading />
    ))}
  </View>
);

const styles = StyleSheet.create({ list: { gap: Spacing.space12V } });
