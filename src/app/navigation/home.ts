import { getHomeMenu } from '@/app/shared/menu/menuService';
import { type Destination, navigationRef, whenRegistered } from '@/app/shared/navigation';
import { setChallenge } from '@/store/appActions';
import { store } from '@/store/store';
import { dispatchHomeModules } from '@/v3/modules/home/layout/homeLayout';

/** Milliseconds to wait for the server's menu. If it comes later, the bar changes while the user looks at it. */
const PATIENCE_FOR_MENU = 5_000;

const isSignedIn = () => Boolean(store.getState().app.logged);

/**
 * Resolves when the home can be shown with the server's menu. False when its first requests have found that the session
 * has expired.
 */
export async function prepareHome(): Promise<boolean> {
  store.dispatch(dispatchHomeModules());
  const tooLate = new Promise((resolve) => setTimeout(resolve, PATIENCE_FOR_MENU));
  await Promise.race([getHomeMenu(), tooLate]);
  await whenRegistered('BottomTabNavigator', isSignedIn);
  return isSignedIn();
}

/** Puts the home at the bottom of the stack, and over it what a link asked for. */
export function resetToHome(above?: Destination): void {
  // Whoever arrives here has passed the lock, or has just set it up.
  store.dispatch(setChallenge(false));
  const home = { name: 'BottomTabNavigator' };
  const routes = !above || above.name === home.name ? [{ ...home, ...above }] : [home, above];
  navigationRef.reset({ index: routes.length - 1, routes });
}
