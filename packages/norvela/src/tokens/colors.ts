import { ColorPallete, type LegacyColorName } from '../theme/legacyPalette';
import type { base } from '../theme/palettes';
import { ThemeSelected } from '../theme/ThemeProvider';

export const getColor = (name: LegacyColorName) => ColorPallete[name];

type Scale = Exclude<keyof typeof base, 'transparent'>;

/** Returns a shade of the current theme. It reads the context, so it can only be called while rendering. */
export const getPaletteColor = (scale: Scale, shade: keyof (typeof base)['violet'] = 700): string =>
  ThemeSelected()[scale][shade];
