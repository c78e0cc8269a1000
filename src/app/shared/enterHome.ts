import { getRootRoutes, isHomeInStack, isLockScreen, navigationService } from '@/app/shared/navigation';
import { findAvailableRoute } from '@/app/shared/offeredRoutes';
import { checkBiometry } from '@/app/shared/unlock';
import { store } from '@/store/store';

/**
 * Leads to the home screen from a screen that a link has opened, or to the PIN screen if the application is
 * locked. Right after a login no PIN is needed.
 */
export function enterHome(): void {
  const canUnlock = store.dispatch(checkBiometry());
  const isLocked = canUnlock && store.getState().app.challenge;
  if (!canUnlock || !isHomeInStack()) {
    navigationService.navigateAndReset(isLocked ? 'LoginPIN' : 'HomeLoader');
    return;
  }
  // Closes only public screens, wherever they are in the stack. The screens below may show an unfinished
  // operation or the result of a payment, and the customer may have left the link's screen before this
  // function is called.
  const publicRoutes = (getRootRoutes() ?? []).filter((route) => {
    const isLock = isLocked && isLockScreen(route);
    return !isLock && findAvailableRoute(route.name)?.access === 'everyone';
  });
  navigationService.close(publicRoutes.map(({ key }) => key));
}

/** Whether a customer is logged in or can unlock the application. */
export const hasCustomer = () => Boolean(store.getState().app.logged) || store.dispatch(checkBiometry());

/**
 * Takes the customer of this device back to where they were. If the application is locked, it asks for the
 * PIN first. Returns false if the device has no customer.
 */
export function returnToAccount(): boolean {
  if (!hasCustomer()) return false;
  enterHome();
  return true;
}

/** Leaves a public screen. Opens the account if the device has a customer, else `strangersGoTo`. */
export function leavePublicScreen(strangersGoTo: 'Login' | 'Onboarding' = 'Onboarding'): void {
  if (!returnToAccount()) navigationService.navigate(strangersGoTo);
}
