import type { Theme } from '@zelto/norvela';

export interface ButtonVariants {
  /** Secondary button, beside a filled one. */
  opposite?: boolean;
  withBorder?: boolean;
  success?: boolean;
  error?: boolean;
  lilaBackground?: boolean;
  /** No background; for dark and photo backgrounds. */
  onlyText?: boolean;
  roseBackground?: boolean;
}

interface ButtonColors {
  background: string;
  label: string;
  border?: string;
}

/** If several variants are set, the first one checked here decides. */
function getVariantColors(variants: ButtonVariants, theme: Theme): ButtonColors {
  const { bg, textColor, stroke, gray, red, green } = theme;
  const lightColors = { background: bg.neutralLightest, label: textColor.primary };
  const tintedColors = { background: bg.primaryLighter, label: textColor.primary };
  const getFilledColors = (background: string) => ({ background, label: gray[50] });

  if (variants.opposite) return lightColors;
  if (variants.withBorder) return { ...lightColors, border: stroke.primary };
  if (variants.success) return getFilledColors(green[700]);
  if (variants.error) return getFilledColors(red[500]);
  if (variants.lilaBackground) return tintedColors;
  if (variants.onlyText) return getFilledColors(theme.transparent);
  if (variants.roseBackground) return tintedColors;
  return getFilledColors(bg.primary);
}

/** Returns the colours of a button. A disabled button is always grey, but a violet label stays violet. */
export function getButtonColors(variants: ButtonVariants, disabled: boolean, theme: Theme): ButtonColors {
  const variantColors = getVariantColors(variants, theme);
  if (!disabled) return variantColors;
  const hasVioletLabel = variantColors.label === theme.textColor.primary;
  return {
    ...variantColors,
    background: theme.bg.neutralDark,
    label: hasVioletLabel ? variantColors.label : theme.textColor.disabled,
  };
}
