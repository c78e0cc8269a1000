import { Spacing, TextView } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import type { OrvaneNetwork } from '../../core/networks';
import { NetworkIcon } from '../../networks/NetworkIcon';
import { generateEllipsis } from '../formats';

/** A shortened address after the icon of its network. */
export const Subtitle = ({ address, network }: { address: string; network: OrvaneNetwork }) => (
  <View style={styles.line}>
    <NetworkIcon network={network} size={16} />
    <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
      {generateEllipsis({ text: address, to: 4, from: 3 })}
    </TextView>
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space4H },
});
