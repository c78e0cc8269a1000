import { scaleFontProperty } from '../tokens/scaling';

export const FontSize = {
  Xxs: scaleFontProperty(12),
  Xs: scaleFontProperty(14),
  Sm: scaleFontProperty(16),
  Md: scaleFontProperty(18),
  L: scaleFontProperty(20),
  Xl: scaleFontProperty(22),
  Xxl: scaleFontProperty(24),
  DisplayL: scaleFontProperty(32),
  DisplayM: scaleFontProperty(24),
  HeadlineL: scaleFontProperty(22),
  HeadelineM: scaleFontProperty(20),
  SubheadlineL: scaleFontProperty(18),
  SubheadlineM: scaleFontProperty(16),
  BodyM: scaleFontProperty(14),
  BodyS: scaleFontProperty(12),
  BodyXS: scaleFontProperty(10),
};
export type FontSizeName = keyof typeof FontSize;

/** Each font has its own weight, so `TextView` sets no `fontWeight`. */
export const FontType = {
  Regular: 'Lato-Regular',
  Medium: 'Lato-Medium',
  Bold: 'Lato-Bold',
} as const;
export type FontTypeName = keyof typeof FontType;

export const TextAlignType = {
  Center: 'center',
  Right: 'right',
  Left: 'left',
} as const;
export type TextAlignName = keyof typeof TextAlignType;
