import { StyleSheet, View } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';
import { code128 } from './code128';

/** White margin that scanners need on either side, in widths of the narrowest bar. */
const QUIET_ZONE = 10;

interface BarcodeProps {
  text: string;
  label: string;
  /** Width of the narrowest bar. All bars get narrower if the code doesn't fit into its container. */
  barWidth?: number;
  height?: number;
}

/** Barcode (Code 128) of a payment slip's number, for shops to scan. Black on white in both themes. */
export function Barcode({ text, label, barWidth = 2, height = 40 }: BarcodeProps) {
  let x = QUIET_ZONE;
  let bars = '';
  for (const [index, width] of code128(text).entries()) {
    if (index % 2 === 0) bars += `M${x} 0h${width}v1h-${width}z`;
    x += width;
  }
  if (!bars) return null;
  const extent = x + QUIET_ZONE;
  return (
    <View
      style={[styles.paper, { width: extent * barWidth }]}
      accessible
      role="img"
      accessibilityLabel={label}
    >
      <Svg width="100%" height={height} viewBox={`0 0 ${extent} 1`} preserveAspectRatio="none">
        <Rect width="100%" height="100%" fill="#ffffff" />
        <Path d={bars} fill="#000000" />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  paper: { maxWidth: '100%', paddingVertical: 8, backgroundColor: '#ffffff', borderRadius: 4 },
});
