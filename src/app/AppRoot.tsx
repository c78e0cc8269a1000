import { QueryClientProvider } from '@tanstack/react-query';
import { ThemeProvider } from '@zelto/norvela';
import { Suspense, useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { errorMonitoring } from '@/platform/errorMonitoring';
import { plainStorage } from '@/platform/plainStorage';
import { settings } from '@/settings';
import { store } from '@/store/store';
import { AppNavigator } from './AppNavigator';
import { ErrorBoundary } from './ErrorBoundary';
import { appQueryClient } from './shared/queryClient';

export function AppRoot() {
  useEffect(() => errorMonitoring.start(settings.errorMonitoringDsn), []);

  return (
    <ThemeProvider storage={plainStorage}>
      <ErrorBoundary>
        <QueryClientProvider client={appQueryClient}>
          <Provider store={store}>
            <SafeAreaProvider>
              <GestureHandlerRootView style={styles.root}>
                <Suspense fallback={null}>
                  <AppNavigator />
                </Suspense>
              </GestureHandlerRootView>
            </SafeAreaProvider>
          </Provider>
        </QueryClientProvider>
      </ErrorBoundary>
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });
