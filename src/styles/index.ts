export { FontSize } from './fontSize';
export { normalizeFont, normalizeHorizontal, normalizeSize, normalizeVertical } from './scaling';
export { Spacing } from './spacing';
