import { homeStands, isLock, navigationService, rootRoutes } from '@/app/shared/navigation';
import { offeredRoute } from '@/app/shared/offeredRoutes';
import { checkBiometry } from '@/app/shared/unlock';
import { store } from '@/store/store';

/**
 * Leads home from a screen that a link has opened. While the PIN is still due it leads to the lock instead. After a
 * login there is no PIN to wait for.
 */
export function enterHome(): void {
  const hasPin = store.dispatch(checkBiometry());
  const isLocked = hasPin && store.getState().app.challenge;
  // What the customer is doing lies beneath, and so does how a payment has ended. They may have left the link's screen long ago.
  const opened = (rootRoutes() ?? []).filter(
    (route) => offeredRoute(route.name)?.access === 'everyone' && !(isLocked && isLock(route)),
  );
  if (hasPin && homeStands()) navigationService.close(opened.map(({ key }) => key));
  else navigationService.navigateAndReset(isLocked ? 'LoginPIN' : 'HomeLoader');
}

/** Whether somebody is signed in, or can unlock the application. */
const hasCustomer = () => Boolean(store.getState().app.logged) || store.dispatch(checkBiometry());

/** The customer of this device goes back to where they were, past the lock. False when there is none. */
export function returnToAccount(): boolean {
  const isPossible = hasCustomer();
  if (isPossible) enterHome();
  return isPossible;
}

/** Leaves a public screen. A customer of this device goes back to their account, not to the login. */
export function leavePublicScreen(strangersGoTo: 'Login' | 'Onboarding' = 'Onboarding'): void {
  if (!returnToAccount()) navigationService.navigate(strangersGoTo);
}
