import { StyleSheet, View } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';
import { code128 } from './code128';

/** Times the narrowest bar: the white that readers need on either side. */
const QUIET_ZONE = 10;

interface BarcodeProps {
  text: string;
  label: string;
  /** Of the narrowest bar; all get narrower where the code doesn't fit its place. */
  barWidth?: number;
  height?: number;
}

/** A payment slip's number as the tills of shops read it (Code 128): black on white in both themes. */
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
