import { Dimensions, PixelRatio, Platform, StatusBar } from 'react-native';

/**
 * Sizes in the code are meant for a window of this width and height. They are scaled to the device once, at
 * start-up.
 */
const REFERENCE_WIDTH = 375;
const REFERENCE_HEIGHT = 812;
const REFERENCE_FONT_HEIGHT = 667;

const { width, height } = Dimensions.get('window');
export const windowWidth = width;
export const windowHeight = height;
const widthFactor = width / REFERENCE_WIDTH;
const heightFactor = height / REFERENCE_HEIGHT;

export function normalize(size: number, dimension: 'width' | 'height' = 'width'): number {
  const factor = dimension === 'height' ? heightFactor : widthFactor;
  return Math.round(PixelRatio.roundToNearestPixel(size * factor));
}

export const normalizeHorizontal = (size: number) => normalize(size, 'width');
export const normalizeVertical = (size: number) => normalize(size, 'height');
export const normalizeFont = (size: number) => normalizeVertical(size) + (Platform.OS === 'android' ? 2 : 0);
export const normalizeSize = normalizeFont;

/** Height of the status bar in portrait, 0 in landscape. */
const calculateOffSet = (windowHeight: number, windowWidth: number) =>
  windowWidth > windowHeight ? 0 : (StatusBar.currentHeight ?? 0);

export const deviceHeight = Math.max(width, height) - calculateOffSet(height, width);

/** Fonts shrink on short Android screens and never grow. */
export function scaleFontSize(os: typeof Platform.OS, screenHeight: number, size: number): number {
  if (os !== 'android' || screenHeight >= REFERENCE_FONT_HEIGHT) return size;
  return Math.round((size * screenHeight) / REFERENCE_FONT_HEIGHT);
}

export const scaleFontProperty = (size: number) => scaleFontSize(Platform.OS, deviceHeight, size);
