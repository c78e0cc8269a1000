import type { FontSizeName } from '../../text/typeScale';
import type { BgKey, TextColorKey, Theme } from '../../theme/palettes';
import { Spacing } from '../../tokens/spacing';

export const EnumNorvelaBannerTypes = {
  Orvane: 'Orvane',
  WalletOne: 'WalletOne',
  WalletTwo: 'WalletTwo',
  WalletThree: 'WalletThree',
  WalletFour: 'WalletFour',
  Payments: 'Payments',
  Quessa: 'Quessa',
  Fenmora: 'Fenmora',
  Custom: 'Custom',
} as const;
export type BannerType = keyof typeof EnumNorvelaBannerTypes;

export const NorvelaEnumBannerSize = { XSmall: 'XSmall', Small: 'Small', Large: 'Large' } as const;
export type BannerSize = keyof typeof NorvelaEnumBannerSize;

interface Measures {
  /** Width and height of the icon or the image, in points. */
  imageSize: number;
  titleSize: FontSizeName;
  titleLines: number;
  textMargin: number;
  box: { paddingVertical: number; paddingHorizontal: number; borderRadius: number };
}

const commonMeasures = {
  titleSize: 'SubheadlineM',
  titleLines: 2,
  textMargin: Spacing.space16H,
  box: { paddingVertical: Spacing.space16V, paddingHorizontal: Spacing.space16H, borderRadius: 20 },
} as const;

export const measures: Record<BannerSize, Measures> = {
  Large: { ...commonMeasures, imageSize: 88 },
  Small: { ...commonMeasures, imageSize: 50 },
  XSmall: {
    imageSize: 20,
    titleSize: 'BodyS',
    titleLines: 1,
    textMargin: Spacing.space4H,
    box: { paddingVertical: Spacing.space8V, paddingHorizontal: Spacing.space12H, borderRadius: 12 },
  },
};

/** One colour is a flat background, two are a gradient. */
type Background = readonly [string] | readonly [string, string];

/** A darker shade of the Quessa programme's turquoise, so that white text has enough contrast. */
const QUESSA_END = '#007C79';

const backgrounds: Record<Exclude<BannerType, 'Custom'>, (theme: Theme) => Background> = {
  Orvane: ({ bg }) => [bg.gradientOrvaneStart, bg.gradientOrvaneEnd],
  WalletOne: ({ bg, violet }) => [bg.gradientMainStart, violet[900]],
  WalletTwo: ({ bg, stroke }) => [stroke.primary, bg.gradientMainEnd],
  WalletThree: ({ bg }) => [bg.primaryLightest],
  WalletFour: ({ bg }) => [bg.primaryLighter],
  Payments: ({ bg }) => [bg.gradientPaymentStart, bg.gradientPaymentEnd],
  Quessa: ({ bg }) => [bg.gradientQuessaStart, QUESSA_END],
  Fenmora: ({ bg }) => [bg.gradientZqdOneEnd, bg.gradientZqdOneStart],
};

export function getBannerBackground(
  theme: Theme,
  type: BannerType,
  customColors: readonly BgKey[],
): Background {
  if (type !== 'Custom') return backgrounds[type](theme);
  const [start = 'base', end] = customColors;
  return end ? [theme.bg[start], theme.bg[end]] : [theme.bg[start]];
}

/**
 * Whether the text colours come from the current theme. The other types use the light theme's text colours in
 * both themes.
 */
export const followsTheme = (type: BannerType) =>
  type === 'Custom' || type === 'WalletThree' || type === 'WalletFour';

export function getBannerTextColor(
  type: BannerType,
  isDark: boolean,
  customColor: TextColorKey,
): TextColorKey {
  switch (type) {
    case 'Custom':
      return customColor;
    case 'Payments':
      return 'neutralDarker';
    case 'WalletTwo':
      // In the dark theme the gradient is lilac instead of deep violet, so the text must be dark.
      return isDark ? 'neutralDarker' : 'neutralLighter';
    case 'WalletThree':
    case 'WalletFour':
      return isDark ? 'neutralLighter' : 'neutralDarker';
    default:
      return 'neutralLighter';
  }
}
