import { NorvelaSkeleton, Spacing } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';

export const GridSkeleton = ({ rows = 3 }: { rows?: number }) => (
  <View aria-busy>
    {Array.from({ length: rows }, (_, index) => (
      <View key={index} style={styles.row}>
        {['left', 'right'].map((side) => (
          <View key={side} style={styles.cell}>
            <NorvelaSkeleton>
              <View style={styles.tile} />
            </NorvelaSkeleton>
          </View>
        ))}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginBottom: Spacing.space16V },
  cell: { flex: 1, marginHorizontal: Spacing.space8H },
  tile: { width: '100%', height: 176, borderRadius: 16 },
});
