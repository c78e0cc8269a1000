import encodeQR from 'qr';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';

/** White margin that scanners need around the code, in modules. */
const QUIET_ZONE = 4;

interface QrCodeProps {
  text: string;
  size: number;
  label: string;
  /** Shown in the middle of the code. It must not be wider than a third of the code. */
  logo?: ReactNode;
}

/** Returns an SVG path with one rectangle for each horizontal run of dark modules. */
function drawModules(rows: boolean[][]): string {
  const rectangles = rows.flatMap((row, y) => {
    const bits = row.map((isDark) => (isDark ? '1' : '0')).join('');
    return [...bits.matchAll(/1+/g)].map(
      ({ 0: run, index }) => `M${index} ${y}h${run.length}v1h-${run.length}z`,
    );
  });
  return rectangles.join('');
}

/**
 * QR code. It is black on white even in a browser's forced-colours mode, since many scanners read no other
 * colours.
 */
export function QrCode({ text, size, label, logo }: QrCodeProps) {
  // The logo hides a part of the code, which the error correction must restore.
  const modules = encodeQR(text, 'raw', { ecc: logo ? 'high' : 'medium', border: QUIET_ZONE });
  return (
    <View
      style={[styles.paper, { width: size, height: size }]}
      accessible
      role="img"
      accessibilityLabel={label}
    >
      <Svg width={size} height={size} viewBox={`0 0 ${modules.length} ${modules.length}`}>
        <Rect width="100%" height="100%" fill="#ffffff" />
        <Path d={drawModules(modules)} fill="#000000" />
      </Svg>
      {logo ? (
        <View style={styles.middle}>
          <View style={styles.logo}>{logo}</View>
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  paper: { backgroundColor: '#ffffff', borderRadius: 12, overflow: 'hidden' },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  logo: { padding: 5, borderRadius: 60, backgroundColor: '#ffffff' },
});
