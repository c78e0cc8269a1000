import { retryWithBackoff } from '@zelto/norvela';
import { getRootRoutes, navigationRef } from '@/app/shared/navigation';
import { operationScreens } from '@/store/constants/operations';
import { getResultRoutes, preloadRoute } from './registry';

/** The screens that are most likely to be opened next, by route. Routes that don't exist yet are skipped. */
const LIKELY_NEXT_SCREENS: Readonly<Record<string, readonly string[]>> = {
  Onboarding: ['Login', 'RegisterEmail', 'Register'],
  Login: ['Pin', 'HomeLoader', 'ResetPassword', 'TwoFactorScreen', 'TwoFactorMethods'],
  PayConfirm: ['PayFailure'],
  ZeltoTradeTransfer: ['ZeltoTradeTransferFeedback'],
  BottomTabNavigator: [
    'LoginPINModal',
    'Balance',
    'Settings',
    'Menu',
    'ActivityList',
    'ActivityClass',
    'Rates',
    'CryptoDetail',
    'AccountValidation',
    'ListMethods2fa',
    ...Object.values(operationScreens.screens),
  ],
};

/** Waits until the browser is idle. Browsers without `requestIdleCallback` wait for a short time instead. */
const waitUntilIdle = () =>
  new Promise<void>((resolve) => {
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => resolve());
    else setTimeout(resolve, 200);
  });

async function preloadLikelyScreens(route: string): Promise<void> {
  const screenNames = LIKELY_NEXT_SCREENS[route] ?? [];
  const preloads: (() => Promise<unknown>)[] = screenNames.map((name) => () => preloadRoute(name));
  if (route === 'BottomTabNavigator') {
    const { menuTabsConfig } = await import('./menuTabsConfig');
    preloads.unshift(async () => menuTabsConfig.Wallet.ownScreen?.preload());
  }
  for (const preload of preloads) {
    await waitUntilIdle();
    // If it fails, the screen fetches its script when it opens.
    await preload().catch(() => undefined);
  }
}

/**
 * Fetches the screens that show how a payment has ended. This can't wait until the money has left, because
 * the connection may be lost by then.
 */
function preloadResults(route: string): void {
  for (const name of getResultRoutes(route)) retryWithBackoff(() => preloadRoute(name));
}

/**
 * Fetches the screens that may follow while the customer reads the current one. Returns a function that stops
 * it.
 */
export function preloadNextScreens(): () => void {
  const handledRoutes = new Set<string>();
  const preloadForOpenRoute = () => {
    const route = getRootRoutes()?.at(-1)?.name;
    if (!route || handledRoutes.has(route)) return;
    handledRoutes.add(route);
    preloadResults(route);
    preloadLikelyScreens(route);
  };
  preloadForOpenRoute();
  return navigationRef.addListener('state', preloadForOpenRoute);
}

/** Fetches the scripts that are needed from the unlock until the home screen is visible. */
export async function preloadHome(): Promise<void> {
  const { menuTabsConfig } = await import('./menuTabsConfig');
  await Promise.all([
    preloadRoute('HomeLoader'),
    preloadRoute('BottomTabNavigator'),
    menuTabsConfig.Dashboard.ownScreen?.preload(),
  ]);
}
