import { useIsFocused } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Loader, Meanwhile, ScreenPlace } from '@zelto/norvela';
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

const noConnection: WalletRoute = {
  name: SCREENS.NO_CONNECTION,
  component: lazyScreen(() => import('./NoConnection')),
};
const onboarding: WalletRoute = {
  name: SCREENS.ONBOARDING,
  component: lazyScreen(() => import('../onboarding/Onboarding')),
};
const ofAccount = [...routeTable, noConnection];
registerRoutes(ofAccount.map(({ name }) => name));

const waiting = (
  <Layout>
    <Loader width={50} height={50} />
  </Layout>
);

function ScreenStage({ children, isHome }: { children: ReactNode; isHome: boolean }) {
  return (
    <ScreenPlace isInFront={useIsFocused()}>
      <ScreenBoundary hasWayHome={!isHome}>
        <Meanwhile value={waiting}>{children}</Meanwhile>
      </ScreenBoundary>
    </ScreenPlace>
  );
}

interface FollowerProps {
  navigation: Parameters<typeof attachNavigator>[0];
  state: { index: number; routes: { name: string }[] };
  onMove?: (place: WalletPlace) => void;
  children: ReactNode;
}

function Follower({ navigation, state, onMove, children }: FollowerProps) {
  const depth = state.index;
  const front = state.routes[depth]?.name;
  const hidesTabBar = ofAccount.find(({ name }) => name === front)?.hidesTabBar ?? false;
  useEffect(() => attachNavigator(navigation), [navigation]);
  // In a layout effect, so that the application knows the new depth before its listeners hear of the change.
  useLayoutEffect(() => onMove?.({ depth, hidesTabBar }), [onMove, depth, hidesTabBar]);
  return children;
}

/** The wallet's own navigation stack. Its routes depend on whether the customer has a wallet. */
export function Navigation({ onMove }: { onMove?: (place: WalletPlace) => void }) {
  const { address, isLoading, isUnknown } = useGetAccount();
  const { isReady } = useUser();
  if (isLoading || !isReady) return waiting;

  // If the accounts can't be loaded, the customer may well have a wallet, so none is offered.
  const withoutAccount = isUnknown ? [noConnection] : [onboarding, noConnection];
  return (
    <Stack.Navigator
      layout={(props) => <Follower {...props} onMove={onMove} />}
      screenLayout={({ children, route }) => (
        <ScreenStage isHome={route.name === SCREENS.HOME}>{children}</ScreenStage>
      )}
      screenOptions={{ headerShown: false, animation: 'slide_from_right' }}
    >
      {(address ? ofAccount : withoutAccount).map(({ name, component, options }) => (
        <Stack.Screen key={name} name={name} component={component} options={options} />
      ))}
    </Stack.Navigator>
  );
}
