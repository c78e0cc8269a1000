import { QueryClientProvider } from '@tanstack/react-query';
import { ThemeProvider } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { GestureRoot } from '@/platform/GestureRoot';
import { plainStorage } from '@/platform/plainStorage';
import { store } from '@/store/store';
import { AppNavigator } from './AppNavigator';
import { ErrorBoundary } from './ErrorBoundary';
import { appQueryClient } from './shared/queryClient';
import type { FirstRoute } from './startup/firstRoute';
import { started } from './startup/start';

export function AppRoot() {
  const [initialRoute, setInitialRoute] = useState<FirstRoute>();
  useEffect(() => {
    started.then(setInitialRoute);
  }, []);

  // Nothing shows until the first screen can: none corrects itself.
  if (!initialRoute) return null;

  return (
    <ThemeProvider storage={plainStorage}>
      <ErrorBoundary>
        <QueryClientProvider client={appQueryClient}>
          <Provider store={store}>
            <SafeAreaProvider>
              <GestureRoot style={styles.root}>
                <AppNavigator initialRoute={initialRoute} />
              </GestureRoot>
            </SafeAreaProvider>
          </Provider>
        </QueryClientProvider>
      </ErrorBoundary>
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });
