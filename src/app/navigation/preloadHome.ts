import { preloadRoute } from './registry';

/** Fetches the scripts of everything between the unlock and the first sight of the home. */
export async function preloadHome(): Promise<void> {
  const { menuTabsConfig } = await import('./menuTabsConfig');
  await Promise.all([
    preloadRoute('HomeLoader'),
    preloadRoute('BottomTabNavigator'),
    menuTabsConfig.Dashboard.ownScreen?.preload(),
  ]);
}
