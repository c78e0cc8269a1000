import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { QueryClientProvider } from '@tanstack/react-query';
import { render } from '@testing-library/react-native';
import { ThemeProvider } from '@zelto/norvela';
import type { ComponentType, PropsWithChildren } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { navigationRef } from '@/app/shared/navigation';
import { appQueryClient } from '@/app/shared/queryClient';
import { store } from '@/store/store';

const Stack = createNativeStackNavigator();

// The next test begins without the queries of this one.
afterEach(() => appQueryClient.clear());

/** The store, the queries and the theme of the application. */
export const AppProviders = ({ children }: PropsWithChildren) => (
  <ThemeProvider>
    <QueryClientProvider client={appQueryClient}>
      <Provider store={store}>
        <SafeAreaProvider>{children}</SafeAreaProvider>
      </Provider>
    </QueryClientProvider>
  </ThemeProvider>
);

interface ScreenOptions {
  /** The parameters of the screen's route. */
  params?: object;
  /** Other routes that the test or the component opens. Their screens are empty. */
  otherRoutes?: readonly string[];
}

/**
 * Renders a component as the route "Screen", with all that surrounds it in the application. Its texts are
 * their keys until the test calls `changeLanguage`.
 */
export const renderScreen = (component: ComponentType, { params, otherRoutes = [] }: ScreenOptions = {}) =>
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        <Stack.Screen name="Screen" component={component} initialParams={params} />
        {otherRoutes.map((name) => (
          <Stack.Screen key={name} name={name}>
            {() => null}
          </Stack.Screen>
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
    { wrapper: AppProviders },
  );
