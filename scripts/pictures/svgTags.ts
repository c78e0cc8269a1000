/** Replaces `react-native-svg` when drawings are rendered to SVG text, which needs plain tag names. */
export const Circle = 'circle';
export const ClipPath = 'clipPath';
export const Defs = 'defs';
export const Ellipse = 'ellipse';
export const G = 'g';
export const Line = 'line';
export const LinearGradient = 'linearGradient';
export const Mask = 'mask';
export const Path = 'path';
export const Polygon = 'polygon';
export const Rect = 'rect';
export const Stop = 'stop';
export const Svg = 'svg';
export default Svg;
