import { Spacing } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { flatRow, ListItem } from './ListItem';

interface ListSkeletonProps {
  rows?: number;
  /** Whether the rows have no frame, as with the style `flatRow`. */
  isFlat?: boolean;
}

/** Placeholder for rows of a list that are loading. */
export const ListSkeleton = ({ rows = 5, isFlat = false }: ListSkeletonProps) => (
  <View style={isFlat ? undefined : styles.list} aria-busy>
    {Array.from({ length: rows }, (_, index) => (
      <ListItem key={index} isLoading style={isFlat && flatRow} />
    ))}
  </View>
);

const styles = StyleSheet.create({ list: { gap: Spacing.space12V } });
