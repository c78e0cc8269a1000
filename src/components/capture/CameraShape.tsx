import { useTheme } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Circle } from '../amount/Circle';

interface CameraShapeProps {
  /** How much of the recording is done, in per cent. */
  progress?: number;
  /** The camera. */
  children?: ReactNode;
}

const FRAME_DIAMETER = 320;
const CAMERA_DIAMETER = 263;
const PROGRESS_RING = getRingGeometry(FRAME_DIAMETER, 5);
/** From the outside in, each more opaque than the one before. */
const DECORATIVE_RINGS = [
  { ...getRingGeometry(310, 8), opacity: 0.2 },
  { ...getRingGeometry(295, 10), opacity: 0.4 },
  { ...getRingGeometry(275, 12), opacity: 0.7 },
];

function getRingGeometry(diameter: number, strokeWidth: number) {
  const radius = (diameter - strokeWidth) / 2;
  return { diameter, strokeWidth, radius, circumference: 2 * Math.PI * radius };
}

/** Round frame around a camera that films a face. */
export function CameraShape({ progress = 0, children }: CameraShapeProps) {
  const { theme } = useTheme();
  return (
    <View style={styles.frame}>
      <Circle {...PROGRESS_RING} color={theme.stroke.primary} progress={progress} />
      {DECORATIVE_RINGS.map(({ opacity, ...geometry }) => (
        <Circle
          key={geometry.diameter}
          {...geometry}
          color={theme.violet[500]}
          style={[styles.ring, { opacity, margin: (FRAME_DIAMETER - geometry.diameter) / 2 }]}
        />
      ))}
      <View style={styles.camera}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { width: FRAME_DIAMETER, height: FRAME_DIAMETER, alignItems: 'center', justifyContent: 'center' },
  ring: { top: 0, left: 0 },
  camera: {
    width: CAMERA_DIAMETER,
    height: CAMERA_DIAMETER,
    borderRadius: CAMERA_DIAMETER / 2,
    overflow: 'hidden',
  },
});
