import { useIsFocused } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { LazyFallbackContext, Loader, ScreenContainer } from '@zelto/norvela';
import { type ReactNode, useEffect, useLayoutEffect } from 'react';
import { useGetAccount } from '../core/account';
import { useUser } from '../core/user';
import { Layout } from './Layout';
import { lazyScreen, type WalletRoute } from './routes';
import { routeTable } from './routeTable';
import { ScreenBoundary } from './ScreenBoundary';
import { SCREENS } from './screens';
import { attachNavigator, registerRoutes } from './walletNavigation';

/** Where the customer is in the wallet, for the application around it. */
export interface WalletPlace {
  /** How many screens are open above the first one. */
  depth: number;
  hidesTabBar: boolean;
}

const Stack = createNativeStackNavigator();

const noConnectionRoute: WalletRoute = {
  name: SCREENS.NO_CONNECTION,
  component: lazyScreen(() => import('./NoConnection')),
};
const onboardingRoute: WalletRoute = {
  name: SCREENS.ONBOARDING,
  component: lazyScreen(() => import('../onboarding/Onboarding')),
};
const accountRoutes = [...routeTable, noConnectionRoute];
registerRoutes(accountRoutes.map(({ name }) => name));

const loadingScreen = (
  <Layout>
    <Loader width={50} height={50} />
  </Layout>
);

function ScreenStage({ children, isFirst }: { children: ReactNode; isFirst: boolean }) {
  return (
    <ScreenContainer isFocused={useIsFocused()}>
      <ScreenBoundary showHomeButton={!isFirst}>
        <LazyFallbackContext value={loadingScreen}>{children}</LazyFallbackContext>
      </ScreenBoundary>
    </ScreenContainer>
  );
}

interface NavigationObserverProps {
  navigation: Parameters<typeof attachNavigator>[0];
  state: { index: number; routes: { name: string }[] };
  onMove?: (place: WalletPlace) => void;
  children: ReactNode;
}

function NavigationObserver({ navigation, state, onMove, children }: NavigationObserverProps) {
  const depth = state.index;
  const currentRoute = state.routes[depth]?.name;
  const hidesTabBar = accountRoutes.find(({ name }) => name === currentRoute)?.hidesTabBar ?? false;
  useEffect(() => attachNavigator(navigation), [navigation]);
  // A layout effect, so that the application already knows the new depth when its navigation listeners are
  // called.
  useLayoutEffect(() => onMove?.({ depth, hidesTabBar }), [onMove, depth, hidesTabBar]);
  return children;
}

/** The wallet's own navigation stack. Its routes depend on whether the customer has a wallet. */
export function Navigation({ onMove }: { onMove?: (place: WalletPlace) => void }) {
  const { address, isLoading, isError } = useGetAccount();
  const { isReady } = useUser();
  if (isLoading || !isReady) return loadingScreen;

  // If the accounts can't be loaded, the customer may already have a wallet, so the screen that creates one
  // isn't available.
  const fallbackRoutes = isError ? [noConnectionRoute] : [onboardingRoute, noConnectionRoute];
  const routes = address ? accountRoutes : fallbackRoutes;
  return (
    <Stack.Navigator
      layout={(props) => <NavigationObserver {...props} onMove={onMove} />}
      screenLayout={({ children, route }) => (
        <ScreenStage isFirst={route.name === routes[0]?.name}>{children}</ScreenStage>
      )}
      screenOptions={{ headerShown: false, animation: 'slide_from_right' }}
    >
      {routes.map(({ name, component, options }) => (
        // Once it is known whether the customer has a wallet, a new `navigationKey` closes the error screen.
        // It would otherwise stay as the only screen, and its button would lead nowhere.
        <Stack.Screen
          key={name}
          name={name}
          navigationKey={routes[0]?.name}
          component={component}
          options={options}
        />
      ))}
    </Stack.Navigator>
  );
}
