import { StyleSheet, View } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';
import { encodeCode128 } from './code128';

/** White margin that scanners need on either side, in widths of the narrowest bar. */
const QUIET_ZONE = 10;

interface BarcodeProps {
  text: string;
  label: string;
  /** Width of the narrowest bar. All bars get narrower if the code doesn't fit into its container. */
  barWidth?: number;
  height?: number;
}

/** Returns an SVG path with one rectangle for each bar, and the width of the code with its quiet zones. */
function drawBars(text: string): { path: string; totalWidth: number } {
  let path = '';
  let x = QUIET_ZONE;
  for (const [index, width] of encodeCode128(text).entries()) {
    const isBar = index % 2 === 0;
    if (isBar) path += `M${x} 0h${width}v1h-${width}z`;
    x += width;
  }
  return { path, totalWidth: x + QUIET_ZONE };
}

/** Barcode (Code 128) of a payment slip's number, for shops to scan. Black on white in both themes. */
export function Barcode({ text, label, barWidth = 2, height = 40 }: BarcodeProps) {
  const { path, totalWidth } = drawBars(text);
  if (!path) return null;
  return (
    <View
      style={[styles.paper, { width: totalWidth * barWidth }]}
      accessible
      role="img"
      accessibilityLabel={label}
    >
      <Svg width="100%" height={height} viewBox={`0 0 ${totalWidth} 1`} preserveAspectRatio="none">
        <Rect width="100%" height="100%" fill="#ffffff" />
        <Path d={path} fill="#000000" />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  paper: { maxWidth: '100%', paddingVertical: 8, backgroundColor: '#ffffff', borderRadius: 4 },
});
