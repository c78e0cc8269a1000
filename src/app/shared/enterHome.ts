import { navigationService } from '@/app/shared/navigation';
import { checkBiometry } from '@/app/shared/unlock';
import { store } from '@/store/store';

/**
 * For the ends of links, which may open while the application waits for its PIN: none of them leads round the lock. A
 * login that has just succeeded has opened it.
 */
export function enterHome(): void {
  const isLocked = store.getState().app.challenge && store.dispatch(checkBiometry());
  navigationService.navigateAndReset(isLocked ? 'LoginPIN' : 'HomeLoader');
}

/** Signed in, or known by a PIN. */
const hasCustomer = () => Boolean(store.getState().app.logged) || store.dispatch(checkBiometry());

/** The customer of this device goes back to where they were, past the lock. False when there is none. */
export function returnToAccount(): boolean {
  const isPossible = hasCustomer();
  if (isPossible) enterHome();
  return isPossible;
}

/** The way out of what is open to everybody: for the customer of this device the public screens would be a trap. */
export function leavePublicScreen(strangersGoTo: 'Login' | 'Onboarding' = 'Onboarding'): void {
  if (!returnToAccount()) navigationService.navigate(strangersGoTo);
}
