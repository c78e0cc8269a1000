import { normalizeHorizontal, normalizeVertical } from './scaling';

type Step = 2 | 4 | 8 | 12 | 16 | 20 | 22 | 24 | 28 | 32 | 36 | 40 | 44 | 48 | 52;

const steps: Step[] = [2, 4, 8, 12, 16, 20, 22, 24, 28, 32, 36, 40, 44, 48, 52];

/** `space16V` for vertical distances, `space16H` for horizontal ones. */
export const Spacing = Object.fromEntries(
  steps.flatMap((step) => [
    [`space${step}V`, normalizeVertical(step)],
    [`space${step}H`, normalizeHorizontal(step)],
  ]),
) as Record<`space${Step}${'V' | 'H'}`, number>;

export const BorderRadiusOption = {
  XSmall: 'XSmall',
  Small: 'Small',
  Medium: 'Medium',
  Large: 'Large',
  XLarge: 'XLarge',
  XXLarge: 'XXLarge',
} as const;
export type BorderRadiusOption = keyof typeof BorderRadiusOption;

const borderRadiusValues: Record<BorderRadiusOption, number> = {
  XSmall: 8,
  Small: 12,
  Medium: 14,
  Large: 18,
  XLarge: 20,
  XXLarge: 26,
};

export const getBorderRadius = (option: BorderRadiusOption) => borderRadiusValues[option];
