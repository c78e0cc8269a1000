import { StyleSheet, View } from 'react-native';
import Svg, { Defs, Mask, Rect } from 'react-native-svg';
import { WidgetCam } from '@/assets/drawings/camera';
import { WINDOW } from './documentFrame';

/** How far the corner marks stand outside the window. */
const OUTSIDE = -10;

const percent = (share: number) => `${share * 100}%` as const;
const x = percent(WINDOW.x);
const y = percent(WINDOW.y);

const corners = [
  { left: x, bottom: y, turn: '0deg' },
  { left: x, top: y, turn: '90deg' },
  { right: x, top: y, turn: '180deg' },
  { right: x, bottom: y, turn: '-90deg' },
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
              width={percent(WINDOW.width)}
              height={percent(WINDOW.height)}
              rx={40}
              fill="black"
            />
          </Mask>
        </Defs>
        <Rect width="100%" height="100%" fill="black" fillOpacity={0.6} mask="url(#window)" />
      </Svg>
      {corners.map(({ turn, ...place }) => (
        <View key={turn} style={[styles.corner, place, { transform: [{ rotate: turn }] }]}>
          <WidgetCam width="100%" height="100%" />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  corner: { position: 'absolute', width: 60, height: 60, margin: OUTSIDE },
});
