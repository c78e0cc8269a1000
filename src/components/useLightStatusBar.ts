import { useNavigation } from '@react-navigation/native';
import { useTheme } from '@zelto/norvela';
import { useLayoutEffect } from 'react';

/**
 * Makes the status bar light while the top of the calling screen, or of a dialog over it, is dark in both
 * themes.
 */
export function useLightStatusBar(isTopDark = true): void {
  const navigation = useNavigation();
  const { themeType } = useTheme();
  const statusBarStyle = isTopDark || themeType === 'dark' ? 'light' : 'dark';
  useLayoutEffect(() => navigation.setOptions({ statusBarStyle }), [navigation, statusBarStyle]);
}
