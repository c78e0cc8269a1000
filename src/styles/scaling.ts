import { Dimensions, PixelRatio, Platform } from 'react-native';

/**
 * The size of the window for which the styles are written. Their sizes are scaled to the device's window
 * once, at start-up.
 */
const REFERENCE_WIDTH = 375;
const REFERENCE_HEIGHT = 812;

const { width, height } = Dimensions.get('window');

const scale = (size: number, factor: number) => Math.round(PixelRatio.roundToNearestPixel(size * factor));

export const normalizeHorizontal = (size: number) => scale(size, width / REFERENCE_WIDTH);
export const normalizeVertical = (size: number) => scale(size, height / REFERENCE_HEIGHT);
export const normalizeFont = (size: number) => normalizeVertical(size) + (Platform.OS === 'android' ? 2 : 0);
export const normalizeSize = normalizeFont;
