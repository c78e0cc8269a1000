import { retryWithBackoff } from '@zelto/norvela';
import { getRootRoutes, navigationRef } from '@/app/shared/navigation';
import { operationScreens } from '@/store/constants/operations';
import { preloadRoute, resultsOf } from './registry';

/** The screens that are most likely to be opened next, by route. Routes that don't exist yet are skipped. */
const NEXT: Readonly<Record<string, readonly string[]>> = {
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
const nextIdleMoment = () =>
  new Promise<void>((resolve) => {
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => resolve());
    else setTimeout(resolve, 200);
  });

async function preloadAfter(route: string): Promise<void> {
  const screens: (() => Promise<unknown>)[] = (NEXT[route] ?? []).map((name) => () => preloadRoute(name));
  if (route === 'BottomTabNavigator') {
    const { menuTabsConfig } = await import('./menuTabsConfig');
    screens.unshift(async () => menuTabsConfig.Wallet.ownScreen?.preload());
  }
  for (const preload of screens) {
    await nextIdleMoment();
    // If it fails, the screen fetches its script when it opens.
    await preload().catch(() => undefined);
  }
}

/**
 * Fetches the screens that show how a payment has ended. This can't wait until the money has left, because
 * the connection may be lost by then.
 */
function preloadResults(route: string): void {
  for (const name of resultsOf(route)) retryWithBackoff(() => preloadRoute(name));
}

/**
 * Fetches the screens that may follow while the customer reads the current one. Returns a function that stops
 * it.
 */
export function preloadNextScreens(): () => void {
  const done = new Set<string>();
  const follow = () => {
    const route = getRootRoutes()?.at(-1)?.name;
    if (!route || done.has(route)) return;
    done.add(route);
    preloadResults(route);
    preloadAfter(route);
  };
  follow();
  return navigationRef.addListener('state', follow);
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
