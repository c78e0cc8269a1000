import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { lazyExtra, TopLayerContext, useTheme } from '@zelto/norvela';
import { StatusBar } from 'expo-status-bar';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import type { ScreenGroup } from '@/app/shared/screens/createScreenGroup';
import { DepositCurrencyProvider } from '@/components/currencies/DepositCurrencyProvider';
import type { RootState } from '@/store/rootReducer';
import { keepLockOnTop } from './lock/keepLockOnTop';
import { preloadHome, preloadNextScreens } from './navigation/preload';
import { PrivateScreens, PublicScreens, ShareStackScreens } from './navigation/registry';
import { replaceForNewParams } from './navigation/replaceForNewParams';
import { RootStage, screenLayout } from './navigation/ScreenStage';
import { type Destination, navigationRef } from './shared/navigation';
import { useAppInit } from './startup/useAppInit';

const Stack = createNativeStackNavigator();

/** Loaded right after the first screen, which doesn't need it. */
const Overlays = lazyExtra(() => import('./overlays/Overlays'));
const AppToast = lazyExtra(() => import('./overlays/AppToast'));
const toast = <AppToast />;

const rootRouter: typeof keepLockOnTop = (stack) => keepLockOnTop(replaceForNewParams(stack));

const renderGroup = ({ key, screens, options }: ScreenGroup) => (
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
  const statusBarStyle = themeType === 'dark' ? 'light' : 'dark';
  /** Whether the first screen has been rendered. */
  const [isShown, setIsShown] = useState(false);
  const hasCustomer = useSelector(
    ({ app, biometry }: RootState) => app.logged || biometry.credentials !== null,
  );
  useAppInit();
  useEffect(() => {
    const timer = setTimeout(() => setIsShown(true), 0);
    return () => clearTimeout(timer);
  }, []);
  useEffect(() => (isShown ? preloadNextScreens() : undefined), [isShown]);
  useEffect(() => {
    // Fetches the home screen's scripts while the customer enters the PIN. If that fails, the home screen
    // fetches them itself.
    if (isShown && hasCustomer) preloadHome().catch(() => undefined);
  }, [isShown, hasCustomer]);

  return (
    <NavigationContainer
      ref={navigationRef}
      initialState={{ routes: firstRoutes }}
      theme={{
        ...DefaultTheme,
        dark: themeType === 'dark',
        colors: { ...DefaultTheme.colors, background: theme.bg.base },
      }}
      // `announceNewScreens` sets the page title.
      documentTitle={{ enabled: false }}
    >
      <StatusBar style={statusBarStyle} />
      <TopLayerContext value={toast}>
        <RootStage>
          <DepositCurrencyProvider>
            <Stack.Navigator
              initialRouteName={firstRoutes[0]?.name}
              UNSTABLE_router={rootRouter}
              screenLayout={screenLayout}
              // iPhones ask the open screen for the style, not `StatusBar`.
              screenOptions={{ animation: 'slide_from_right', statusBarStyle }}
            >
              {logged ? PrivateScreens().map(renderGroup) : null}
              {PublicScreens().map(renderGroup)}
              {ShareStackScreens().map(renderGroup)}
            </Stack.Navigator>
          </DepositCurrencyProvider>
        </RootStage>
        {isShown && <Overlays />}
      </TopLayerContext>
    </NavigationContainer>
  );
}
