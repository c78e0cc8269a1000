import { getHomeMenu } from '@/app/shared/menu/menuService';
import { type Destination, navigationRef, waitForRoute } from '@/app/shared/navigation';
import { setChallenge } from '@/store/appActions';
import { store } from '@/store/store';
import { dispatchHomeModules } from '@/v3/modules/home/layout/homeLayout';

/** Milliseconds to wait for the server's menu. If it comes later, the bar changes while the user looks at it. */
const MENU_TIMEOUT = 5_000;

const isSignedIn = () => Boolean(store.getState().app.logged);

/**
 * Resolves with true when the home screen can be shown with the server's menu, and with false if its first
 * requests have found that the session has expired.
 */
export async function prepareHome(): Promise<boolean> {
  store.dispatch(dispatchHomeModules());
  const timeout = new Promise((resolve) => setTimeout(resolve, MENU_TIMEOUT));
  await Promise.race([getHomeMenu(), timeout]);
  await waitForRoute('BottomTabNavigator', isSignedIn);
  return isSignedIn();
}

/** Resets the stack to the home screen, with the destination of a link above it if there is one. */
export function resetToHome(destination?: Destination): void {
  // The customer has passed the lock by now, or has just set it up.
  store.dispatch(setChallenge(false));
  const home = { name: 'BottomTabNavigator' };
  // The destination may be one of the home screen's tabs.
  const isWithinHome = !destination || destination.name === home.name;
  const routes = isWithinHome ? [{ ...home, ...destination }] : [home, destination];
  navigationRef.reset({ index: routes.length - 1, routes });
}
