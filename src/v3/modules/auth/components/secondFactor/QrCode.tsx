import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { toQR } from 'toqr';

/** Modules of white that readers need around the code. */
const QUIET_ZONE = 4;

interface QrCodeProps {
  text: string;
  size: number;
  label: string;
}

/** Black on white in both themes: many readers take no other colours. */
export function QrCode({ text, size, label }: QrCodeProps) {
  const modules = toQR(text);
  const width = Math.sqrt(modules.length);
  const squares = [...modules]
    .map((dark, index) => (dark ? `M${index % width} ${Math.floor(index / width)}h1v1h-1z` : ''))
    .join('');
  const extent = width + 2 * QUIET_ZONE;
  return (
    <View style={styles.paper} accessible role="img" accessibilityLabel={label}>
      <Svg width={size} height={size} viewBox={`${-QUIET_ZONE} ${-QUIET_ZONE} ${extent} ${extent}`}>
        <Path d={squares} fill="#000000" />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  paper: { backgroundColor: '#ffffff', borderRadius: 12, overflow: 'hidden' },
});
