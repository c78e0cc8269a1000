import '../bufferShim';
import { QueryClientProvider } from '@tanstack/react-query';
import { lazyComponent, pressTrackingProps, ThemeProvider } from '@zelto/norvela';
import { hideAsync } from 'expo-splash-screen';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { GestureRoot } from '@/platform/GestureRoot';
import { plainStorage } from '@/platform/plainStorage';
import { store } from '@/store/store';
import { AppNavigator } from './AppNavigator';
import { ErrorBoundary } from './ErrorBoundary';
import { ErrorHandler } from './screens/ErrorHandler';
import { installUpdate } from './services/updates/installUpdate';
import { getOpenRouteName, openScreen } from './shared/navigation';
import { appQueryClient } from './shared/queryClient';
import { useFirstScreen } from './startup/useFirstScreen';

/** The page with all controls, which only builds with `EXPO_PUBLIC_GALLERY` contain. */
const Gallery = process.env.EXPO_PUBLIC_GALLERY
  ? lazyComponent(() => import('../../e2e/gallery/GalleryPage'))
  : undefined;
// Lets the browser tests open screens that no link leads to, and read which one is open.
if (Gallery) Object.assign(globalThis, { openScreen, openRouteName: getOpenRouteName });

export function AppRoot() {
  const firstScreen = useFirstScreen();
  // Hides the splash screen as soon as anything is drawn, even if that is the error page.
  useEffect(() => {
    if (firstScreen) hideAsync().catch(() => undefined);
  }, [firstScreen]);

  // Shows nothing until the first screen is known, so that no other one flashes up before it.
  if (!firstScreen) return null;
  if (firstScreen === 'error') {
    return (
      <ThemeProvider>
        <ErrorHandler />
      </ThemeProvider>
    );
  }

  return (
    <ThemeProvider storage={plainStorage} initialType={firstScreen.theme}>
      <ErrorBoundary onError={installUpdate}>
        <QueryClientProvider client={appQueryClient}>
          <Provider store={store}>
            <SafeAreaProvider>
              <GestureRoot style={styles.root} {...pressTrackingProps}>
                {Gallery && globalThis.location?.search.startsWith('?gallery') ? (
                  <Gallery />
                ) : (
                  <AppNavigator firstRoutes={firstScreen.routes} />
                )}
              </GestureRoot>
            </SafeAreaProvider>
          </Provider>
        </QueryClientProvider>
      </ErrorBoundary>
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });
