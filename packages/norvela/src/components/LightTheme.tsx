import type { ReactNode } from 'react';
import { ColorPalleteLight } from '../theme/palettes';
import { ThemeContext, type ThemeContextValue } from '../theme/ThemeProvider';

const light: ThemeContextValue = { theme: ColorPalleteLight, themeType: 'light' };

/**
 * Gives texts the light theme's colours, for backgrounds that stay the same in the dark theme. The dark
 * theme's text colours would be hard to read there.
 */
export const LightTheme = ({ children }: { children: ReactNode }) => (
  <ThemeContext value={light}>{children}</ThemeContext>
);
