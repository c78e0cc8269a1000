import { normalizeFont } from './scaling';

/**
 * Font sizes that scale with the height of the window on every device. The design system's `FontSize` only
 * shrinks them on short Android screens.
 */
export const FontSize = {
  H1: normalizeFont(32),
  H2: normalizeFont(24),
  H3: normalizeFont(20),
  H4: normalizeFont(18),
  H5: normalizeFont(16),
  H6: normalizeFont(14),
  BODY1: normalizeFont(16),
  BODY2: normalizeFont(14),
  BODY3: normalizeFont(12),
  BODY4: normalizeFont(10),
  BODY5: normalizeFont(8),
};
