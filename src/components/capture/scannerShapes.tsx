import { type ReactNode, useState } from 'react';
import { Dimensions, StyleSheet, View } from 'react-native';
import Svg, { Circle, ClipPath, Defs, G, Mask, Rect } from 'react-native-svg';

interface ShapeProps {
  /** The camera. */
  children?: ReactNode;
}

interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

const MAX_WINDOW_SIZE = 270;
/** The corner brackets stand this far outside the window. */
const BRACKET_GAP = 25;
const BRACKET_REACH = 70;
/** Smallest distance between the brackets and the sides of the screen. */
const MARGIN = 12;

/** Dark overlay with a clear window that shows where to hold the code. */
function DarkOverlay({ window }: { window: Area }) {
  return (
    <>
      <Defs>
        <Mask id="scan-window">
          <Rect width="100%" height="100%" fill="white" />
          <Rect {...window} rx={20} fill="black" />
        </Mask>
      </Defs>
      <Rect width="100%" height="100%" fill="black" fillOpacity={0.6} mask="url(#scan-window)" />
    </>
  );
}

function getPortraitWindow(width: number, height: number): Area {
  const side = Math.min(MAX_WINDOW_SIZE, width - 2 * (BRACKET_GAP + MARGIN));
  return { x: (width - side) / 2, y: (height - side) / 2, width: side, height: side };
}

/** The camera with a square window and a bracket around each of its corners. */
export function CameraScannerPortraitShape({ children }: ShapeProps) {
  const { width, height } = Dimensions.get('screen');
  const scanWindow = getPortraitWindow(width, height);
  const bracketFrame = {
    x: scanWindow.x - BRACKET_GAP,
    y: scanWindow.y - BRACKET_GAP,
    width: scanWindow.width + 2 * BRACKET_GAP,
    height: scanWindow.height + 2 * BRACKET_GAP,
  };
  const left = bracketFrame.x;
  const right = left + bracketFrame.width;
  const top = bracketFrame.y;
  const bottom = top + bracketFrame.height;
  const corners = [
    { cx: left, cy: top },
    { cx: left, cy: bottom },
    { cx: right, cy: top },
    { cx: right, cy: bottom },
  ];
  return (
    <View style={StyleSheet.absoluteFill}>
      {children}
      <View style={StyleSheet.absoluteFill} pointerEvents="none">
        <Svg width={width} height={height}>
          <DarkOverlay window={scanWindow} />
          <Defs>
            <ClipPath id="scan-corners">
              {corners.map(({ cx, cy }) => (
                <Circle key={`${cx} ${cy}`} cx={cx} cy={cy} r={BRACKET_REACH} />
              ))}
            </ClipPath>
          </Defs>
          <G clipPath="url(#scan-corners)">
            <Rect {...bracketFrame} rx={50} fill="none" stroke="white" strokeWidth={6} />
          </G>
        </Svg>
      </View>
    </View>
  );
}

function getLandscapeWindow(screenWidth: number, screenHeight: number): Area {
  const width = (screenWidth * 100) / 180;
  const height = (screenWidth * 100) / 300;
  return { x: (screenWidth - width) / 2, y: (screenHeight - height) / 2, width, height };
}

/** The camera with a wide window, drawn for landscape whatever the orientation of the screen is. */
export function CameraScannerLandscapeShape({ children }: ShapeProps) {
  const [screenSize] = useState(() => {
    const { width, height } = Dimensions.get('screen');
    return { width: Math.max(width, height), height: Math.min(width, height) };
  });
  return (
    <View style={screenSize}>
      {children}
      <View style={StyleSheet.absoluteFill} pointerEvents="none">
        <Svg {...screenSize}>
          <DarkOverlay window={getLandscapeWindow(screenSize.width, screenSize.height)} />
        </Svg>
      </View>
    </View>
  );
}
