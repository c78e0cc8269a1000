import { getHomeMenu } from '@/app/shared/menu/menuService';
import { type Destination, navigationRef, whenRegistered } from '@/app/shared/navigation';
import { setChallenge } from '@/store/appActions';
import { store } from '@/store/store';
import { dispatchHomeModules } from '@/v3/modules/home/layout/homeLayout';

/** A menu that comes later changes the bar under the user's eyes, but keeps nobody from their money. */
const PATIENCE_FOR_MENU = 5_000;

const isSignedIn = () => Boolean(store.getState().app.logged);

/**
 * Settles when the home can show as the server wants it. False: its first requests have brought to light that the session
 * has ended at the service.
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
