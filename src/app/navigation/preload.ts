import { fetchPatiently } from '@zelto/norvela';
import { navigationRef, rootRoutes } from '@/app/shared/navigation';
import { operationScreens } from '@/store/constants/operations';
import { preloadRoute, resultsOf } from './registry';

/** What is most likely to follow upon a screen. Routes that aren't there yet are passed over. */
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

/** Some browsers lack `requestIdleCallback`: they get a short pause instead. */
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

/** Once the money has left, the line may be down. */
function preloadResults(route: string): void {
  for (const name of resultsOf(route)) fetchPatiently(() => preloadRoute(name));
}

/** Fetches the screens that can follow while the one before them is being read. Returns the function that ends it. */
export function followWithPreloads(): () => void {
  const done = new Set<string>();
  const follow = () => {
    const route = rootRoutes()?.at(-1)?.name;
    if (!route || done.has(route)) return;
    done.add(route);
    preloadResults(route);
    preloadAfter(route);
  };
  follow();
  return navigationRef.addListener('state', follow);
}

/** Fetches the scripts of everything between the unlock and the first sight of the home. */
export async function preloadHome(): Promise<void> {
  const { menuTabsConfig } = await import('./menuTabsConfig');
  await Promise.all([
    preloadRoute('HomeLoader'),
    preloadRoute('BottomTabNavigator'),
    menuTabsConfig.Dashboard.ownScreen?.preload(),
  ]);
}
