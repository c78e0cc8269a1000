import { StyleSheet, View } from 'react-native';
import Svg, { Defs, Mask, Rect } from 'react-native-svg';
import { WidgetCam } from '@/assets/drawings/camera';
import { DOCUMENT_WINDOW } from './documentFrame';

/** A negative margin moves the corner marks out of the window. */
const CORNER_MARGIN = -10;

const toPercentage = (share: number) => `${share * 100}%` as const;
const x = toPercentage(DOCUMENT_WINDOW.x);
const y = toPercentage(DOCUMENT_WINDOW.y);

const corners = [
  { left: x, bottom: y, rotation: '0deg' },
  { left: x, top: y, rotation: '90deg' },
  { right: x, top: y, rotation: '180deg' },
  { right: x, bottom: y, rotation: '-90deg' },
] as const;

/** Dark overlay with a clear window that shows where to hold the document. */
export function SvgCircle() {
  return (
    <View style={StyleSheet.absoluteFill} pointerEvents="none">
      <Svg width="100%" height="100%">
        <Defs>
          <Mask id="window">
            <Rect width="100%" height="100%" fill="white" />
            <Rect
              x={x}
              y={y}
              width={toPercentage(DOCUMENT_WINDOW.width)}
              height={toPercentage(DOCUMENT_WINDOW.height)}
              rx={40}
              fill="black"
            />
          </Mask>
        </Defs>
        <Rect width="100%" height="100%" fill="black" fillOpacity={0.6} mask="url(#window)" />
      </Svg>
      {corners.map(({ rotation, ...position }) => (
        <View key={rotation} style={[styles.corner, position, { transform: [{ rotate: rotation }] }]}>
          <WidgetCam width="100%" height="100%" />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  corner: { position: 'absolute', width: 60, height: 60, margin: CORNER_MARGIN },
});
