import { createContext, type ReactNode, use, useEffect, useRef, useState } from 'react';
import { Appearance } from 'react-native';
import { type DeviceStorage, DeviceStorageContext } from './deviceStorage';
import { PageStyle } from './PageStyle';
import { ColorPalleteDark, ColorPalleteLight, type Theme } from './palettes';

const SELECTED_THEME_KEY = '@selectedTheme';

export interface ThemeContextValue {
  theme: Theme;
  /** "light", "dark", or whatever text an older version has stored. */
  themeType: string;
  /** Switches the theme and remembers the choice. Absent outside a provider. */
  setCurrentTheme?: (type: 'light' | 'dark') => void;
}

export const ThemeContext = createContext<ThemeContextValue>({
  theme: ColorPalleteLight,
  themeType: 'light',
});

interface ThemeProviderProps {
  children?: ReactNode;
  storage?: DeviceStorage;
  /** The chosen theme if it is already known, so that the first render uses it. */
  initialType?: string;
}

export function ThemeProvider({ children, storage, initialType }: ThemeProviderProps) {
  const [deviceType] = useState(() => (Appearance.getColorScheme() === 'dark' ? 'dark' : 'light'));
  const [selectedType, setSelectedType] = useState(initialType);
  const themeType = selectedType ?? deviceType;
  const hasSelected = useRef(false);

  useEffect(() => {
    storage?.getItem(SELECTED_THEME_KEY).then(
      (stored) => {
        // A theme that was selected while the storage was read is newer than the stored one.
        if (stored && !hasSelected.current) setSelectedType(stored);
      },
      () => undefined,
    );
  }, [storage]);

  const setCurrentTheme = (type: 'light' | 'dark') => {
    hasSelected.current = true;
    setSelectedType(type);
    storage?.setItem(SELECTED_THEME_KEY, type).catch(() => undefined);
  };

  const theme = themeType === 'dark' ? ColorPalleteDark : ColorPalleteLight;
  return (
    <DeviceStorageContext value={storage}>
      <PageStyle
        focusColor={theme.stroke.primary}
        isDark={themeType === 'dark'}
        isSelected={selectedType !== undefined}
      />
      <ThemeContext value={{ theme, themeType, setCurrentTheme }}>{children}</ThemeContext>
    </DeviceStorageContext>
  );
}

export function useTheme(): ThemeContextValue {
  const value = use(ThemeContext);
  if (!value) throw new Error('useTheme can only be used within ThemeContextProvider');
  return value;
}

/** A hook despite its name: it reads the context, so it can only be called while rendering. */
export const ThemeSelected = (): Theme => use(ThemeContext).theme;

/** The results of each theme, by the factory that has created them. */
const resultsByTheme = new WeakMap<Theme, WeakMap<object, unknown>>();

/**
 * Returns the factory's result for the current theme. The result is created once per theme for the whole
 * application, not once per control.
 */
export function useThemeAwareObject<Result>(factory: (theme: Theme) => Result): Result {
  const { theme } = useTheme();
  let results = resultsByTheme.get(theme);
  if (!results) {
    results = new WeakMap();
    resultsByTheme.set(theme, results);
  }
  if (!results.has(factory)) results.set(factory, factory(theme));
  return results.get(factory) as Result;
}
