import { ColorPallete, type LegacyColorName } from '../theme/legacyPalette';
import type { base } from '../theme/palettes';
import { ThemeSelected } from '../theme/ThemeProvider';

export const getColor = (name: LegacyColorName) => ColorPallete[name];

type Scale = Exclude<keyof typeof base, 'transparent'>;

/** A shade of the current theme: callable only while drawing. */
export const getPaletteColor = (scale: Scale, shade: keyof (typeof base)['violet'] = 700): string =>
  ThemeSelected()[scale][shade];
