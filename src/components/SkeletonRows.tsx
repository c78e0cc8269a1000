import { NorvelaSkeleton } from '@zelto/norvela';
import { type StyleProp, View, type ViewStyle } from 'react-native';

interface SkeletonRowsProps {
  heights: readonly number[];
  gap?: number;
  borderRadius?: number;
  style?: StyleProp<ViewStyle>;
}

/** Bars in place of rows that are on their way. */
export const SkeletonRows = ({ heights, gap = 12, borderRadius = 8, style }: SkeletonRowsProps) => (
  <NorvelaSkeleton>
    <View style={[{ gap }, style]}>
      {heights.map((height, row) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a bar is its place
        <View key={row} style={{ height, borderRadius }} />
      ))}
    </View>
  </NorvelaSkeleton>
);
