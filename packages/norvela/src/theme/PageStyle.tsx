import { useEffect } from 'react';
import { Appearance } from 'react-native';

interface PageStyleProps {
  /** Colour of the outline around the element that has the keyboard focus. */
  focusColor: string;
  isDark: boolean;
  /** Whether the customer has chosen the theme. Otherwise it is that of the phone. */
  isSelected: boolean;
}

/** Gives the phone's own parts, such as alerts, the theme that the customer has chosen. */
export function PageStyle({ isDark, isSelected }: PageStyleProps) {
  useEffect(() => {
    if (isSelected) Appearance.setColorScheme(isDark ? 'dark' : 'light');
  }, [isDark, isSelected]);
  return null;
}
