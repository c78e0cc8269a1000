import type { NorvelaSvgName } from '../../icons/NorvelaSvg';
import type { BgKey, TextColorKey, Theme } from '../../theme/palettes';

export const EnumChipStates = {
  Error: 'Error',
  Warning: 'Warning',
  Success: 'Success',
  Pending: 'Pending',
  Info: 'Info',
  Zlt: 'Zlt',
  Accent: 'Accent',
} as const;
export type ChipStatus = keyof typeof EnumChipStates;

export const EnumChipTypes = { Default: 'Default', Corner: 'Corner', Dot: 'Dot' } as const;
export type ChipType = keyof typeof EnumChipTypes;

export const EnumChipSize = { Xsmall: 'Xsmall', Small: 'Small', Medium: 'Medium', Large: 'Large' } as const;
export type ChipSize = keyof typeof EnumChipSize;

export const EnumChipBordersTypes = { Small: 'Small', Medium: 'Medium', Large: 'Large' } as const;
export type ChipBorder = keyof typeof EnumChipBordersTypes;

/** The statuses that are drawn as gradients. */
type GradientStatus = 'Zlt' | 'Accent';
export type PlainStatus = Exclude<ChipStatus, GradientStatus>;

export const isGradient = (status: ChipStatus): status is GradientStatus =>
  status === 'Zlt' || status === 'Accent';

export const ChipSizesPaddingVertical: Record<ChipSize, number> = {
  Xsmall: 2,
  Small: 2,
  Medium: 4,
  Large: 8,
};
export const ChipSizesPaddingVerticalCorner: Record<ChipSize, number> = {
  ...ChipSizesPaddingVertical,
  Large: 4,
};
export const ChipSizesPaddingHorizontal: Record<ChipSize, number> = {
  Xsmall: 6,
  Small: 8,
  Medium: 12,
  Large: 12,
};

export const ChipBordersCorner: Record<ChipBorder, number> = { Small: 8, Medium: 8, Large: 8 };

export const CHIP_SIZE_ICON = 14;

interface PlainStyle {
  icon: NorvelaSvgName;
  background: BgKey;
  text: TextColorKey;
  dot: (theme: Theme) => string;
}

export const plainStatusStyles: Record<PlainStatus, PlainStyle> = {
  Error: { icon: 'Error', background: 'errorLighter', text: 'error', dot: ({ bg }) => bg.error },
  Warning: { icon: 'Alert', background: 'warningLight', text: 'warning', dot: ({ orange }) => orange[300] },
  Success: { icon: 'Success', background: 'successLight', text: 'successDark', dot: ({ bg }) => bg.success },
  Pending: {
    icon: 'Clock',
    background: 'neutralDark',
    text: 'neutralDark',
    dot: ({ bg }) => bg.neutralDarker,
  },
  Info: { icon: 'Info', background: 'primaryLighter', text: 'primary', dot: ({ bg }) => bg.primary },
};

export const getGradientColors = ({ bg, violet }: Theme, status: GradientStatus) =>
  status === 'Zlt'
    ? ([bg.gradientZltStart, bg.gradientZltEnd] as const)
    : ([bg.gradientMainStart, violet[900]] as const);
