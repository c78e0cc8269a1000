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
  const light = { background: bg.neutralLightest, label: textColor.primary };
  const tinted = { background: bg.primaryLighter, label: textColor.primary };
  const filled = (background: string) => ({ background, label: gray[50] });

  if (variants.opposite) return light;
  if (variants.withBorder) return { ...light, border: stroke.primary };
  if (variants.success) return filled(green[700]);
  if (variants.error) return filled(red[500]);
  if (variants.lilaBackground) return tinted;
  if (variants.onlyText) return filled(theme.transparent);
  if (variants.roseBackground) return tinted;
  return filled(bg.primary);
}

/** Returns the colours of a button. A disabled button is always grey. */
export function getButtonColors(variants: ButtonVariants, disabled: boolean, theme: Theme): ButtonColors {
  const variantColors = getVariantColors(variants, theme);
  if (!disabled) return variantColors;
  return { ...variantColors, background: theme.bg.neutralDark, label: theme.textColor.disabled };
}
