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

interface ButtonLook {
  background: string;
  label: string;
  border?: string;
}

/**
 * Returns the colours of a button. If several variants are set, the first one checked below decides. A
 * disabled button is always grey.
 */
export function buttonLook(variants: ButtonVariants, disabled: boolean, theme: Theme): ButtonLook {
  const { bg, textColor, stroke, gray, red, green } = theme;
  const quiet = { background: bg.neutralLightest, label: textColor.primary };
  const tinted = { background: bg.primaryLighter, label: textColor.primary };
  const filled = (background: string) => ({ background, label: gray[50] });

  const look = ((): ButtonLook => {
    if (variants.opposite) return quiet;
    if (variants.withBorder) return { ...quiet, border: stroke.primary };
    if (variants.success) return filled(green[700]);
    if (variants.error) return filled(red[500]);
    if (variants.lilaBackground) return tinted;
    if (variants.onlyText) return filled(theme.transparent);
    if (variants.roseBackground) return tinted;
    return filled(bg.primary);
  })();
  return disabled ? { ...look, background: bg.neutralDark, label: textColor.disabled } : look;
}
