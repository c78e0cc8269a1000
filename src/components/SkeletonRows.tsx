import { NorvelaSkeleton } from '@zelto/norvela';
import { type StyleProp, View, type ViewStyle } from 'react-native';

interface SkeletonRowsProps {
  heights: readonly number[];
  gap?: number;
  borderRadius?: number;
  style?: StyleProp<ViewStyle>;
}

/** Placeholder bars for rows that are still loading. */
export const SkeletonRows = ({ heights, gap = 12, borderRadius = 8, style }: SkeletonRowsProps) => (
  <NorvelaSkeleton>
    <View style={[{ gap }, style]}>
      {heights.map((height, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the bars are never reordered
        <View key={index} style={{ height, borderRadius }} />
      ))}
    </View>
  </NorvelaSkeleton>
);
