import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { AboveAll, lazyExtra, useTheme } from '@zelto/norvela';
import { StatusBar } from 'expo-status-bar';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import type { ScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { DepositCurrencyProvider } from '@/components/currencies/DepositCurrencyProvider';
import type { RootState } from '@/store/rootReducer';
import { stackUnderLock } from './lock/stackUnderLock';
import { beginAnew } from './navigation/beginAnew';
import { followWithPreloads, preloadHome } from './navigation/preload';
import { PrivateScreens, PublicScreens, ShareStackScreens } from './navigation/registry';
import { RootStage, screenLayout } from './navigation/ScreenStage';
import { type Destination, navigationRef } from './shared/navigation';
import { useAppInit } from './startup/useAppInit';

const Stack = createNativeStackNavigator();

/** Loaded right after the first screen, which doesn't need it. */
const Overlays = lazyExtra(() => import('./overlays/Overlays'));
const AppToast = lazyExtra(() => import('./overlays/AppToast'));
const toast = <AppToast />;

const rootRouter: typeof stackUnderLock = (stack) => stackUnderLock(beginAnew(stack));

const drawGroup = ({ key, screens, options }: ScreenGroup) => (
  <Stack.Group key={`${key}/${screens[0]?.name}`} screenOptions={options}>
    {screens.map((screen) => (
      <Stack.Screen
        key={screen.name}
        name={screen.name}
        component={screen.component}
        options={screen.options}
        initialParams={screen.params}
      />
    ))}
  </Stack.Group>
);

/** The root stack. Private routes exist only while a customer is logged in. */
export function AppNavigator({ firstRoutes }: { firstRoutes: Destination[] }) {
  const logged = useSelector((state: RootState) => state.app.logged);
  const { theme, themeType } = useTheme();
  const [isShown, setIsShown] = useState(false);
  const isCustomer = useSelector(
    ({ app, biometry }: RootState) => app.logged || biometry.credentials !== null,
  );
  useAppInit();
  useEffect(() => {
    const timer = setTimeout(() => setIsShown(true), 0);
    return () => clearTimeout(timer);
  }, []);
  useEffect(() => (isShown ? followWithPreloads() : undefined), [isShown]);
  useEffect(() => {
    // Fetches the home screen's scripts while the customer enters the PIN. If that fails, the home screen
    // fetches them itself.
    if (isShown && isCustomer) preloadHome().catch(() => undefined);
  }, [isShown, isCustomer]);

  return (
    <NavigationContainer
      ref={navigationRef}
      initialState={{ routes: firstRoutes }}
      theme={{
        ...DefaultTheme,
        dark: themeType === 'dark',
        colors: { ...DefaultTheme.colors, background: theme.bg.base },
      }}
      // `tellNewScreens` sets the page title.
      documentTitle={{ enabled: false }}
    >
      <StatusBar style={themeType === 'dark' ? 'light' : 'dark'} />
      <AboveAll value={toast}>
        <RootStage>
          <DepositCurrencyProvider>
            <Stack.Navigator
              initialRouteName={firstRoutes[0]?.name}
              UNSTABLE_router={rootRouter}
              screenLayout={screenLayout}
              screenOptions={{ animation: 'slide_from_right' }}
            >
              {logged ? PrivateScreens().map(drawGroup) : null}
              {PublicScreens().map(drawGroup)}
              {ShareStackScreens().map(drawGroup)}
            </Stack.Navigator>
          </DepositCurrencyProvider>
        </RootStage>
        {isShown && <Overlays />}
      </AboveAll>
    </NavigationContainer>
  );
}
