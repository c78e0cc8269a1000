import type { ReactNode } from 'react';
import { ColorPalleteLight } from '../theme/palettes';
import { ThemeContext, type ThemeContextValue } from '../theme/ThemeProvider';

const light: ThemeContextValue = { theme: ColorPalleteLight, themeType: 'light' };

/** For texts on surfaces that keep their colour in the dark theme, where the dark theme's text colours would drown. */
export const LightTheme = ({ children }: { children: ReactNode }) => (
  <ThemeContext value={light}>{children}</ThemeContext>
);
